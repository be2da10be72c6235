// Finds the text keys that the dashboard uses: what reaches t(), by whatever property it travels.
import {
  type BindingElement,
  type Expression,
  isArrayLiteralExpression,
  isBinaryExpression,
  isBindingElement,
  isCallExpression,
  isConditionalExpression,
  isIdentifier,
  isJsxAttribute,
  isJsxExpression,
  isObjectBindingPattern,
  isObjectLiteralExpression,
  isParenthesizedExpression,
  isPropertyAccessExpression,
  isPropertyAssignment,
  isStringLiteral,
  isTemplateExpression,
  isVariableDeclaration,
  type Node,
  type SourceFile,
  SyntaxKind,
} from "typescript/ast";
import type { Checker, Symbol as Declared } from "typescript/sync";
import { placeOf, readLiterals, type Source, walk } from "../source/openSource.ts";
import { splitName } from "./readLines.ts";
import { NAMESPACES } from "./textFiles.ts";

export interface UsedKey {
  /**
   * One of them having the key is enough for checkTexts.
   */
  key: string;
  /** Where its text may stand. */
  namespaces: readonly string[];
  place: string;
}

/**
 * An expression whose value is taken to be a text key, with what is needed to name its place
 * later.
 */
interface Sink {
  expression: Node;
  namespaces: readonly string[];
  file: SourceFile;
  path: string;
}

/** A value given to a property, in data or as a component's attribute. */
interface Assignment extends Sink {
  /**
   * The object literal or the attributes around the value. The type expected there tells which
   * property is meant.
   */
  owner: Node;
}

// The text library itself names the events that it listens to "bindI18nStore".
const TEXT_PROPERTY = /^i18n[A-Z]|I18n(Key|Label)$/;
/**
 * With these operators either side can become the value, so both are read.
 */
const CHOICES = new Set<SyntaxKind>([
  SyntaxKind.QuestionQuestionToken,
  SyntaxKind.BarBarToken,
  SyntaxKind.AmpersandAmpersandToken,
]);

/**
 * Works in two steps. First every file is read for sinks and for values given to properties. Then
 * each sink is resolved to literal keys by its type. Where the type leaves the value open and the
 * expression reads a property, the values assigned to that property become sinks themselves.
 */
export function findTextKeys({ checker, files }: Source): { keys: UsedKey[]; faults: string[] } {
  const sinks: Sink[] = [];
  const assignments = new Map<string, Assignment[]>();
  for (const [path, file] of files) {
    if (path.startsWith("src/") && !/^src\/testing\/|\.test\./.test(path))
      readFile(path, file, sinks, assignments);
  }

  const keys: UsedKey[] = [];
  const faults: string[] = [];
  // Each property is followed once. Without this, a component that hands its own property on to
  // itself would keep adding sinks without end.
  const followed = new Set<string>();
  // The list grows inside this loop, and for...of also visits what is appended. This is how a key
  // is followed through several components.
  for (const sink of sinks) {
    const place = placeOf(sink.path, sink.file, sink.expression);
    for (const expression of alternativesOf(sink.expression)) {
      const { values, isOpen } = readLiterals(checker, expression);
      for (const value of values) if (value !== "") keys.push(toUsedKey(value, sink.namespaces, place));
      // What the type did reveal is kept above; only an open expression needs its property looked
      // up.
      if (!isOpen) continue;
      if (isTemplateExpression(expression) || isBinaryExpression(expression)) {
        faults.push(`${place} puts a text key together from parts of which the type tells nothing`);
      }
      const property = findProperty(checker, expression);
      // An open value that reads no property, such as a plain parameter, is passed over without a
      // fault.
      if (property === undefined || followed.has(identityOf(property))) continue;
      followed.add(identityOf(property));
      // The name narrows the search cheaply, then the declaration decides: a title given to an h1
      // is not the title of a Row, though both are spelled alike.
      for (const assignment of assignments.get(property.name) ?? []) {
        const target = checker.getContextualType(assignment.owner as Expression)?.getProperty(property.name);
        if (target !== undefined && identityOf(target) === identityOf(property)) sinks.push(assignment);
      }
    }
  }
  return { keys, faults };
}

function readFile(
  path: string,
  file: SourceFile,
  sinks: Sink[],
  assignments: Map<string, Assignment[]>,
): void {
  // Collected before the walk, because a call such as help("Key") is recognised only by knowing
  // the file's names for t.
  const translators = findTranslators(file);
  walk(file, (node) => {
    if (isCallExpression(node) && node.arguments[0] !== undefined) {
      const name = isPropertyAccessExpression(node.expression) ? node.expression.name : node.expression;
      // A call counts by its last name, so i18n.t("Key") is read too, as is a t that was handed in
      // and does not come from useTranslation here.
      if (!isIdentifier(name) || (name.text !== "t" && !translators.has(name.text))) return;
      // The ns option of the call itself goes first, then the namespaces given to useTranslation,
      // then "app".
      const namespaces = readNamespaceOption(node.arguments[1]) ?? translators.get(name.text) ?? ["app"];
      sinks.push({ expression: node.arguments[0], namespaces, file, path });
    }
    if ((isPropertyAssignment(node) || isJsxAttribute(node)) && isIdentifier(node.name)) {
      const given = node.initializer;
      // title={x} wraps its value in a JSX expression and title="x" does not. An attribute without
      // a value and empty braces both leave undefined.
      const expression = given !== undefined && isJsxExpression(given) ? given.expression : given;
      if (expression === undefined) return;
      // The property does not tell which t() will read it, so its key may stand in any namespace.
      const assignment = { expression, namespaces: NAMESPACES, file, path, owner: node.parent };
      const others = assignments.get(node.name.text);
      if (others === undefined) assignments.set(node.name.text, [assignment]);
      else others.push(assignment);
      // Such a name is enough by itself: the value is a sink even if no t() in the code is seen to
      // read it, as with the i18nKey of Trans.
      if (TEXT_PROPERTY.test(node.name.text)) sinks.push(assignment);
    }
  });
}

/** The names under which a file calls useTranslation's `t`, with their namespaces. */
function findTranslators(file: SourceFile): Map<string, string[]> {
  const found = new Map<string, string[]>();
  walk(file, (node) => {
    if (!isVariableDeclaration(node) || node.initializer === undefined || !isCallExpression(node.initializer))
      return;
    const { expression, arguments: given } = node.initializer;
    if (
      !isIdentifier(expression) ||
      expression.text !== "useTranslation" ||
      !isObjectBindingPattern(node.name)
    )
      return;
    // const { t: help } = useTranslation("help") records the name "help" with the namespaces
    // ["help"].
    for (const element of node.name.elements) {
      const { name } = element;
      if (name === undefined || !isIdentifier(name) || nameOf(element) !== "t") continue;
      const namespaces = readStrings(given[0]);
      // Names are kept per file and not per component. Two components that each take a t with
      // other namespaces share one joined list.
      const others = found.get(name.text) ?? [];
      found.set(name.text, [...others, ...(namespaces.length > 0 ? namespaces : ["app"])]);
    }
  });
  return found;
}

function readNamespaceOption(options: Node | undefined): readonly string[] | undefined {
  if (options === undefined || !isObjectLiteralExpression(options)) return undefined;
  const option = options.properties.find(
    (property) =>
      isPropertyAssignment(property) && isIdentifier(property.name) && property.name.text === "ns",
  );
  if (option === undefined || !isPropertyAssignment(option)) return undefined;
  const named = readStrings(option.initializer);
  // Undefined, as returned above, means that no ns was given and lets the caller fall back. An ns
  // that is no literal could be any namespace, so all are allowed.
  return named.length > 0 ? named : NAMESPACES;
}

function readStrings(node: Node | undefined): string[] {
  if (node === undefined) return [];
  if (isArrayLiteralExpression(node)) return node.elements.flatMap(readStrings);
  // Anything but a string literal is dropped, also inside an array.
  return isStringLiteral(node) ? [node.text] : [];
}

/**
 * Splits t(isNew ? "A" : "B") into "A" and "B", through brackets and nested choices. The condition
 * is left out, since it never becomes the key. What remains is judged by its type.
 */
function alternativesOf(expression: Node): Node[] {
  if (isParenthesizedExpression(expression)) return alternativesOf(expression.expression);
  if (isConditionalExpression(expression))
    return [expression.whenTrue, expression.whenFalse].flatMap(alternativesOf);
  if (isBinaryExpression(expression) && CHOICES.has(expression.operatorToken.kind)) {
    return [expression.left, expression.right].flatMap(alternativesOf);
  }
  return [expression];
}

/** The property that an expression reads: `item.title`, or `title` taken out of a component's properties. */
function findProperty(checker: Checker, expression: Node): Declared | undefined {
  if (isPropertyAccessExpression(expression)) return checker.getSymbolAtLocation(expression.name);
  if (!isIdentifier(expression)) return undefined;
  // For a bare name only destructuring is traced. Any other variable or parameter gives undefined.
  const declaration = checker.getSymbolAtLocation(expression)?.valueDeclaration?.resolve();
  if (declaration === undefined || !isBindingElement(declaration)) return undefined;
  const name = nameOf(declaration);
  // The parent is the whole pattern. Its type is asked for the outer name, so a renamed property
  // is still found.
  return name === undefined ? undefined : checker.getTypeAtLocation(declaration.parent).getProperty(name);
}

/** In `{ title: heading }` it is "title". */
function nameOf(element: BindingElement): string | undefined {
  const name = element.propertyName ?? element.name;
  return name !== undefined && isIdentifier(name) ? name.text : undefined;
}

/**
 * Symbols are compared by where they are declared, so two symbol objects for the same property
 * count as one. One without a declaration falls back to its id.
 */
function identityOf(symbol: Declared): string {
  const declaration = symbol.valueDeclaration ?? symbol.declarations[0];
  return declaration === undefined ? `#${symbol.id}` : `${declaration.path}:${declaration.index}`;
}

function toUsedKey(name: string, namespaces: readonly string[], place: string): UsedKey {
  const { namespace, key } = splitName(name);
  // An unchanged key means that it had no prefix. With one, as in "help:colour", the prefix
  // overrules the namespaces of the call.
  return { key, namespaces: key === name ? namespaces : [namespace], place };
}
