// What shop, gifts and free coins show.
import {closedChest, openChest} from './chests.js';
import {handful, hoard, pile, sack, stacks} from './coins.js';
import {gift, openGift} from './gifts.js';
import {vault, vaultDisc} from './vault.js';

export const symbols = {
  'chest-oak': closedChest('oak'),
  'chest-blue': closedChest('blue'),
  'chest-red': closedChest('red'),
  'chest-violet': closedChest('violet', true),
  'open-oak': openChest('oak'),
  'open-blue': openChest('blue'),
  'open-red': openChest('red'),
  'open-violet': openChest('violet', true),
  'empty-oak': openChest('oak', false, () => {}),
  'empty-blue': openChest('blue', false, () => {}),
  'empty-red': openChest('red', false, () => {}),
  'empty-violet': openChest('violet', true, () => {}),
  vault,
  'vault-disc': vaultDisc,
  handful,
  stacks,
  pile,
  sack,
  hoard,
  'gift-blue': gift('blue'),
  'gift-green': gift('green'),
  'gift-orange': gift('orange'),
  'gift-pink': gift('pink'),
  'gift-violet': gift('violet'),
  'gift-open': openGift('orange'),
};
