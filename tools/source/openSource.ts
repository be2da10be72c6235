// The dashboard's source with its types, as the checks read it.
import { join, relative } from "node:path";
import { isStringLiteral, type Node, type SourceFile } from "typescript/ast";
import { API, type Checker, isStringLiteralType, isUnionType, TypeFlags } from "typescript/sync";

export interface Source {
  checker: Checker;
  /** By path from the root, tests included. */
  files: Map<string, SourceFile>;
}

export function readSource<T>(root: string, read: (source: Source) => T): T {
  const api = new API({ cwd: root });
  try {
    const [project] = api.createSnapshot({ openProjects: [join(root, "tsconfig.json")] }).getProjects();
    if (project === undefined) throw new Error(`${root} has no tsconfig.json`);
    const files = new Map<string, SourceFile>();
    for (const name of project.program.getSourceFileNames()) {
      const path = relative(root, name).replaceAll("\\", "/");
      const file =
        path.startsWith("..") || path.includes("node_modules")
          ? undefined
          : project.program.getSourceFile(name);
      if (file !== undefined && /\.tsx?$/.test(path)) files.set(path, file);
    }
    if (files.size === 0) throw new Error(`${root} has no source files`);
    return read({ checker: project.checker, files });
  } finally {
    api.close();
  }
}

export function walk(node: Node, visit: (node: Node) => void): void {
  visit(node);
  node.forEachChild((child) => walk(child, visit));
}

/** "src/home/Home.tsx:12" */
export function placeOf(path: string, file: SourceFile, node: Node): string {
  return `${path}:${file.text.slice(0, node.getStart(file)).split("\n").length}`;
}

/** The texts that an expression can have as far as its type tells; `isOpen` when it can have others too. */
export function readLiterals(checker: Checker, expression: Node): { values: string[]; isOpen: boolean } {
  if (isStringLiteral(expression)) return { values: [expression.text], isOpen: false };
  const type = checker.getTypeAtLocation(expression);
  const parts = isUnionType(type) ? type.getTypes() : [type];
  return {
    values: parts.flatMap((part) => (isStringLiteralType(part) ? [part.value] : [])),
    isOpen: parts.some((part) => !isStringLiteralType(part) && (part.flags & NO_TEXT) === 0),
  };
}

const NO_TEXT = TypeFlags.Undefined | TypeFlags.Null | TypeFlags.BooleanLike | TypeFlags.Void;
