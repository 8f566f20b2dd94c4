// What shop, gifts and free coins show.
import {trophy} from '../celebrations/trophy.js';
import {symbol} from '../kit.js';
import {coin, star} from '../treasures.js';

import {closedChest, emptyChest, hoard, openChest} from './chests.js';
import {handful, pile, sack, stacks} from './coins.js';
import {gift, openGift, openingGift} from './gifts.js';
import {vault} from './vault.js';

export const symbols = {
  'chest-oak': closedChest('oak'),
  'chest-blue': closedChest('blue'),
  'chest-red': closedChest('red'),
  'chest-violet': closedChest('violet'),
  'open-oak': openChest('oak'),
  'open-blue': openChest('blue'),
  'open-red': openChest('red'),
  'open-violet': openChest('violet'),
  'empty-oak': emptyChest('oak'),
  'empty-blue': emptyChest('blue'),
  'empty-red': emptyChest('red'),
  'empty-violet': emptyChest('violet'),
  vault,
  coin,
  star: symbol((pen) => star(pen, 130, 138, 108)),
  trophy: (...size) => trophy(...size),  // in one piece
  handful,
  stacks,
  pile,
  sack,
  hoard,
  'gift-blue': gift('blue'),
  'gift-green': gift('green'),
  'gift-orange': openingGift('orange'),
  'gift-pink': gift('pink'),
  'gift-violet': gift('violet'),
  'gift-open': openGift('orange'),
};
