// A class that a style sheet does not define is undefined in silence; one that nothing uses is dead weight.
import { globSync, readFileSync } from "node:fs";
import { join, posix } from "node:path";
import {
  isElementAccessExpression,
  isIdentifier,
  isImportClause,
  isImportDeclaration,
  isPropertyAccessExpression,
  isStringLiteral,
  type SourceFile,
} from "typescript/ast";
import { placeOf, readLiterals, readSource, type Source, walk } from "../source/openSource.ts";

interface StyleSheet {
  defined: Set<string>;
  used: Set<string>;
  /** Handed to somebody as a whole, so that nobody can tell what is used. */
  isPassedOn: boolean;
}

export function checkClassNames(root: string): string[] {
  const sheets = new Map<string, StyleSheet>();
  for (const path of globSync("src/**/*.module.css", { cwd: root })) {
    sheets.set(path.replaceAll("\\", "/"), readStyleSheet(readFileSync(join(root, path), "utf8")));
  }
  const faults = readSource(root, (source) =>
    [...source.files].flatMap(([path, file]) => checkFile(path, file, sheets, source)),
  );
  for (const [path, { defined, used, isPassedOn }] of sheets) {
    const unused = isPassedOn ? [] : [...defined].filter((name) => !used.has(name));
    faults.push(...unused.map((name) => `${path} defines .${name}, which nothing uses`));
  }
  return faults;
}

function checkFile(
  path: string,
  file: SourceFile,
  sheets: Map<string, StyleSheet>,
  { checker }: Source,
): string[] {
  const faults: string[] = [];
  const imported = findStyleImports(path, file);
  if (imported.size === 0) return faults;
  walk(file, (node) => {
    const sheetPath = isIdentifier(node) ? imported.get(node.text) : undefined;
    const use = node.parent;
    if (sheetPath === undefined || isImportClause(use)) return;
    const sheet = sheets.get(sheetPath);
    const place = placeOf(path, file, node);
    if (sheet === undefined) {
      faults.push(`${place} uses ${sheetPath}, which is not there`);
    } else if (isPropertyAccessExpression(use) || isElementAccessExpression(use)) {
      const { values, isOpen } = isPropertyAccessExpression(use)
        ? { values: [use.name.text], isOpen: false }
        : readLiterals(checker, use.argumentExpression);
      if (isOpen) faults.push(`${place} uses a class of which the type does not tell the name`);
      for (const name of values) {
        sheet.used.add(name);
        if (!sheet.defined.has(name))
          faults.push(`${place} uses .${name}, which ${sheetPath} does not define`);
      }
    } else {
      sheet.isPassedOn = true;
    }
  });
  return faults;
}

/** The names under which a file uses style sheets, with the paths of the sheets. */
function findStyleImports(path: string, file: SourceFile): Map<string, string> {
  const found = new Map<string, string>();
  for (const statement of file.statements) {
    if (!isImportDeclaration(statement) || !isStringLiteral(statement.moduleSpecifier)) continue;
    const { text } = statement.moduleSpecifier;
    const name = statement.importClause?.name?.text;
    if (name === undefined || !text.endsWith(".module.css")) continue;
    found.set(name, posix.join(posix.dirname(path), text));
  }
  return found;
}

function readStyleSheet(content: string): StyleSheet {
  const rules = content.replace(
    /\/\*[\s\S]*?\*\/|"[^"\n]*"|'[^'\n]*'|url\([^)]*\)|:global\([^)]*\)|@layer[^;{]*/g,
    "",
  );
  const composed = [...rules.matchAll(/composes:([^;}]*)/g)].flatMap(([, names = ""]) =>
    names.trim().split(/\s+/),
  );
  return {
    defined: new Set([...rules.matchAll(/\.(-?[a-z_][\w-]*)/gi)].map(([, name = ""]) => name)),
    used: new Set(composed),
    isPassedOn: false,
  };
}
