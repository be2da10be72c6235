// Browsers compile a plain script while the page worker puts it away, but a module only once a later visit has run it.
// So the code of the start lies in plain scripts beside its modules, which hand on what those have made.
import { basename } from "node:path";
import type { ESTree, Plugin, Rolldown } from "vite";

const MODULE_SCRIPT = '<script type="module"';

export function startScriptsPlugin(): Plugin {
  return {
    name: "start-scripts",
    apply: "build",
    transformIndexHtml: {
      order: "post",
      handler(page, { bundle = {}, chunk }) {
        const scripts = chunk && isStart(chunk) ? listImports(bundle, chunk) : [];
        // The manifest names them, for the page worker and the size budgets.
        for (const one of scripts) one.viteMetadata?.importedAssets.add(nameScript(one));
        const elements = scripts.map((one) => `<script defer src="/${nameScript(one)}"></script>\n    `);
        return page.replace(MODULE_SCRIPT, () => elements.join("") + MODULE_SCRIPT);
      },
    },
    // Files are kept by their names, which are settled before they are divided.
    augmentChunkHash: () => String(divide),
    generateBundle: {
      order: "post",
      handler(_, bundle) {
        const start = Object.values(bundle).find(isStart);
        for (const chunk of start ? listImports(bundle, start) : []) {
          const { script, module } = divide(chunk, this.parse(chunk.code));
          this.emitFile({ type: "asset", fileName: nameScript(chunk), source: script });
          chunk.code = module;
        }
      },
    },
  };
}

/** Not the gallery's, whose modules wait for each other. */
const isStart = (file: Rolldown.OutputBundle[string]): file is Rolldown.OutputChunk =>
  file.type === "chunk" && file.isEntry && file.facadeModuleId?.endsWith("/index.html") === true;

const nameScript = ({ fileName }: Rolldown.OutputChunk) => fileName.replace(/\.js$/, ".script.js");

/** Each behind those that it needs itself. */
function listImports(bundle: Rolldown.OutputBundle, chunk: Rolldown.OutputChunk): Rolldown.OutputChunk[] {
  const imports = chunk.imports.flatMap((file) => {
    const next = bundle[file];
    return next?.type === "chunk" ? [...listImports(bundle, next), next] : [];
  });
  return [...new Set(imports)];
}

/** The script leaves what the module gives away in `__start`, by the name under which others import the module. */
function divide({ fileName, code }: Rolldown.OutputChunk, { body }: ESTree.Program) {
  const read = ({ start, end }: ESTree.Span) => code.slice(start, end);
  const placeOf = (file: string) => `globalThis.__start?.["${file}"]`;
  const name = `./${basename(fileName)}`;
  const needed: string[] = [];
  const exports: ESTree.ExportSpecifier[] = [];
  const statements = body.map((statement) => {
    if (statement.type === "ImportDeclaration") {
      const names = statement.specifiers.map((one) => read(one).replace(" as ", ":"));
      needed.push(statement.source.value);
      return `const{${names}}=${placeOf(statement.source.value)};`;
    }
    if (statement.type !== "ExportNamedDeclaration") return read(statement);
    exports.push(...statement.specifiers);
    return "";
  });
  const given = exports.map(({ exported, local }) => `get ${read(exported)}(){return ${read(local)}}`);
  const taken = exports.map(({ exported }, index) => `${read(exported)}:$${index}`);
  const named = exports.map(({ exported }, index) => `$${index} as ${read(exported)}`);
  return {
    script: [
      // Without the scripts that it needs it could only break.
      ...needed.map((file) => `${placeOf(file)}&&`),
      `((globalThis.__start??={})["${name}"]=(()=>{"use strict";`,
      // Only modules know where they come from.
      ...statements.map((text) => text.replaceAll("import.meta", "({url:location.href})")),
      `return{${given}}})());`,
    ].join("\n"),
    module: [
      ...needed.map((file) => `import"${file}";`),
      // It cannot fetch a lost script once more: Safari does not always finish modules that wait for something.
      `const given=${placeOf(name)};`,
      `if(!given)throw Error("A part of the dashboard did not arrive. Reload the page.");`,
      `const{${taken}}=given;export{${named}};`,
    ].join(""),
  };
}
