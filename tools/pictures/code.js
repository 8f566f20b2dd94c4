// Tells which code draws a piece, so that a changed line paints only the pieces that it is in.
//
// It reads modules as this project writes them: what begins at the left edge is a declaration, and
// the entries of a table stand two spaces in. Where a name may lead to several places it takes all,
// so that a piece is rather painted too often than too seldom.
import {createHash} from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';

const kName = '[A-Za-z_$][\\w$]*';
const kImport = new RegExp(`^import (?:\\* as (${kName})|\\{([^}]*)\\}) from '(\\..*)';`);
const kDeclaration =
    new RegExp(`^(?:export )?(?:async )?(?:const|let|class|function\\*?) (${kName})`);
const kUse = new RegExp(`(${kName})(?:\\.(${kName}))?(?:\\.(${kName}))?`, 'g');

/** The statements of a module, without comments between them. */
function statementsOf(text) {
  const statements = [];
  let isOpen = false;
  for (const line of text.split('\n')) {
    if (/^(\/\/|\/\*| \*)/.test(line)) {
      isOpen = false;
    } else if (/^[^\s})\]]/.test(line)) {
      statements.push(line);
      isOpen = true;
    } else if (isOpen && line) {
      statements[statements.length - 1] += `\n${line}`;
    }
  }
  return statements;
}

/** The entries of a table by name; none if the statement is something else. */
function entriesOf(statement) {
  const entries = new Map();
  const [first, ...lines] = statement.split('\n');
  if (!first.endsWith('= {')) return entries;
  let entry;
  for (const line of lines) {
    const [, name] = line.match(/^ {2}'?([\w$-]+)/) ?? [];
    if (name) entry = name;
    if (entry) entries.set(entry, `${entries.get(entry) ?? ''}${line}\n`);
  }
  return entries;
}

const modules = new Map();
function readModule(file) {
  if (modules.has(file)) return modules.get(file);
  const module = {names: new Map(), imports: new Map(), reexports: [], others: []};
  modules.set(file, module);
  const resolve = (source) => path.resolve(path.dirname(file), source);
  for (const text of statementsOf(fs.readFileSync(file, 'utf8'))) {
    const [, all, some, source] = text.replaceAll('\n', ' ').match(kImport) ?? [];
    const [, reexported] = text.match(/^export \* from '(.*)';/) ?? [];
    const [, name] = text.match(kDeclaration) ?? [];
    if (all) {
      module.imports.set(all, {file : resolve(source)});
    } else if (some) {
      for (const each of some.split(',').map((part) => part.trim()).filter(Boolean)) {
        const [theirs, ours = theirs] = each.split(' as ');
        module.imports.set(ours, {file : resolve(source), name : theirs});
      }
    } else if (reexported) {
      module.reexports.push(resolve(reexported));
    } else if (name) {
      module.names.set(name, {text, entries : entriesOf(text)});
    } else {
      module.others.push(text);  // such as an import of a package: everything may need it
    }
  }
  return module;
}

/** Adds the code behind a name of a module, and all that this uses, to `found`. */
function follow(file, [name, ...members], found) {
  const module = readModule(file);
  const declaration = module.names.get(name), imported = module.imports.get(name);
  if (imported) {
    if (imported.name) return follow(imported.file, [imported.name, ...members], found);
    if (members.length) return follow(imported.file, members, found);
    for (const each of readModule(imported.file).names.keys()) follow(imported.file, [each], found);
  } else if (declaration) {
    const text = declaration.entries.get(members[0]) ?? declaration.text;
    const place = `${file} ${name} ${text === declaration.text ? '' : members[0]}`;
    if (found.has(place)) return;
    found.set(place, text);
    for (const each of [text, ...module.others]) {
      for (const [, ...uses] of each.matchAll(kUse)) {
        if (uses[0] !== name) follow(file, uses.filter(Boolean), found);
      }
    }
    for (const other of module.others) found.set(`${file} ${other}`, '');
  } else {
    for (const each of module.reexports) follow(each, [name, ...members], found);
  }
}

/** Digest of the code that draws an entry of a table, such as ['symbols', 'cherry']. */
export function digestOfCode(file, entry) {
  const found = new Map();
  follow(file, entry, found);
  const folder = path.dirname(file);
  const code = [...found].map(([place, text]) => [path.relative(folder, place), text]).sort();
  return createHash('sha256').update(JSON.stringify(code)).digest('hex');
}
