// Holds who may import whom, and finds circles between files.
import { posix } from "node:path";
import {
  isCallExpression,
  isExportDeclaration,
  isImportDeclaration,
  isImportTypeNode,
  isLiteralTypeNode,
  isStringLiteral,
  type Node,
  SyntaxKind,
} from "typescript/ast";
import { placeOf, readSource, type Source, walk } from "../source/openSource.ts";
import { findCircles } from "./findCircles.ts";

interface Import {
  from: string;
  /** A file by its path from the root, or the name of a package. */
  to: string;
  place: string;
  isLater: boolean;
}

/** Where a file stands. Inside an area, `layer` is pages, widgets or records. */
interface Position {
  body: string;
  part: string;
  layer: number;
  /** A test, or a helper of tests: never in the build. */
  isForTests: boolean;
}

const NOT_AREAS = ["core", "design-system", "shell", "testing"];
const LAYERS = ["records", "widgets", "pages"];
const TEST_LIBRARIES = ["vitest", "fast-check"];

const RULES: { reason: string; isBroken: (from: Position, to: Position) => boolean }[] = [
  {
    reason: "contracts/ imports nothing from outside",
    isBroken: (from, to) => from.body === "contracts" && to.body !== "contracts",
  },
  {
    reason: "rules/ stand on contracts/ alone",
    isBroken: (from, to) =>
      from.body === "rules" &&
      !["contracts", "rules"].includes(to.body) &&
      !(from.isForTests && TEST_LIBRARIES.includes(to.body)),
  },
  {
    reason: "platform/ and src/ share contracts/ and rules/, and nothing else",
    isBroken: (from, to) =>
      (from.body === "src" && to.body === "platform") || (from.body === "platform" && to.body === "src"),
  },
  {
    reason: "only tests use tests and their helpers in src/testing/",
    isBroken: (from, to) => from.body === "src" && !from.isForTests && to.isForTests,
  },
  {
    reason: "core/ knows neither the kit, nor the shell, nor an area",
    isBroken: (from, to) =>
      from.part === "core" && to.body === "src" && !["core", "testing"].includes(to.part),
  },
  {
    reason: "design-system/ stands on core/ alone",
    isBroken: (from, to) =>
      from.part === "design-system" &&
      to.body === "src" &&
      !["core", "design-system", "testing"].includes(to.part),
  },
  {
    reason: "the only way to another area's page is its address",
    isBroken: (from, to) => isArea(from) && isArea(to) && from.part !== to.part && to.layer === 2,
  },
  {
    reason: "pages stand on widgets, and widgets on records",
    isBroken: (from, to) => isArea(to) && from.part === to.part && from.layer >= 0 && to.layer > from.layer,
  },
];

export function checkImports(root: string): string[] {
  return readSource(root, (source) => {
    const imports = findImports(source);
    const broken = imports.flatMap(({ from, to, place }) => {
      const rule = RULES.find(({ isBroken }) => isBroken(positionOf(from), positionOf(to)));
      return rule === undefined ? [] : [`${place} imports ${to}: ${rule.reason}`];
    });
    const circles = findCircles(imports.filter(({ isLater }) => !isLater));
    return [...broken, ...circles.map((circle) => `A circle: ${circle.join(" > ")}`)];
  });
}

function findImports({ files }: Source): Import[] {
  const imports: Import[] = [];
  for (const [from, file] of files) {
    walk(file, (node) => {
      const specifier = specifierOf(node);
      if (specifier === undefined || !isStringLiteral(specifier)) return;
      const to = specifier.text.startsWith(".")
        ? posix.join(posix.dirname(from), specifier.text)
        : specifier.text;
      imports.push({ from, to, place: placeOf(from, file, node), isLater: isCallExpression(node) });
    });
  }
  return imports;
}

function specifierOf(node: Node): Node | undefined {
  if (isImportDeclaration(node) || isExportDeclaration(node)) return node.moduleSpecifier;
  if (isImportTypeNode(node)) return isLiteralTypeNode(node.argument) ? node.argument.literal : undefined;
  const isImportCall = isCallExpression(node) && node.expression.kind === SyntaxKind.ImportKeyword;
  return isImportCall ? node.arguments[0] : undefined;
}

function positionOf(path: string): Position {
  const [body = "", part = "", layer = ""] = path.split("/");
  const isForTests = /^src\/testing\/|^vitest|\.test(-d)?\.tsx?$/.test(path);
  return { body, part: body === "src" ? part : "", layer: LAYERS.indexOf(layer), isForTests };
}

function isArea({ body, part }: Position): boolean {
  return body === "src" && !part.includes(".") && !NOT_AREAS.includes(part);
}
