import { expect, test } from "vitest";
import { makeFixture } from "../source/makeFixture.ts";
import { checkClassNames } from "./checkClassNames.ts";
import { checkImports } from "./checkImports.ts";

test("an import against the layout is named with its rule, and one along it is not", () => {
  const root = makeFixture({
    "contracts/Money.ts": `import "zod"; export type Money = number;`,
    "platform/sell.ts": `import type { Money } from "../contracts/Money.ts"; import "../src/core/log.ts"; export type M = Money;`,
    "rules/pay.ts": `import "../platform/sell.ts"; import type { Money } from "../contracts/Money.ts"; export type M = Money;`,
    "rules/pay.test.ts": `import "vitest"; import "./pay.ts";`,
    "src/core/log.ts": `import "../design-system/Text.tsx";`,
    "src/testing/draw.tsx": `import "vitest"; import "../home/pages/Home.tsx";`,
    "src/core/log.test.ts": `import "../testing/draw.tsx";`,
    "src/team/routes.tsx": `import "../testing/draw.tsx";`,
    "src/core/later.ts": `export const open = () => import("../home/pages/Home.tsx");`,
    "src/design-system/Text.tsx": `import "../shell/Frame.tsx";`,
    "src/shell/Frame.tsx": `import "../core/log.ts"; import "../home/routes.tsx";`,
    "src/home/routes.tsx": `export const page = () => import("./pages/Home.tsx");`,
    "src/home/pages/Home.tsx": `import "../../team/widgets/Picker.tsx"; import "../../team/pages/Team.tsx";`,
    "src/team/pages/Team.tsx": `import "../records/Member.ts";`,
    "src/team/widgets/Picker.tsx": `import "../pages/Team.tsx";`,
    "src/team/records/Member.ts": `export type M = import("../widgets/Picker.tsx").P;`,
  });
  const broken = checkImports(root).filter((fault) => !fault.startsWith("A circle"));
  expect(broken.map((fault) => fault.split(":")[0]).sort()).toEqual([
    "contracts/Money.ts",
    "platform/sell.ts",
    "rules/pay.ts",
    "src/core/later.ts",
    "src/core/log.ts",
    "src/design-system/Text.tsx",
    "src/home/pages/Home.tsx",
    "src/team/records/Member.ts",
    "src/team/routes.tsx",
    "src/team/widgets/Picker.tsx",
  ]);
});

test("files that need each other are a circle, even if only for a type; a page loaded later is none", () => {
  const root = makeFixture({
    "src/core/a.ts": `import type { B } from "./b.ts"; export type A = B;`,
    "src/core/b.ts": `export * from "./c.ts"; export type B = 1;`,
    "src/core/c.ts": `import "./a.ts"; import "./d.ts";`,
    "src/core/d.ts": `export const d = 1;`,
    "src/shell/router.ts": `export const page = () => import("./page.ts");`,
    "src/shell/page.ts": `import "./router.ts";`,
  });
  expect(checkImports(root)).toEqual([
    "A circle: src/core/a.ts > src/core/b.ts > src/core/c.ts > src/core/a.ts",
  ]);
});

test("classes are followed through conditions, unions and templates", () => {
  const root = makeFixture({
    "src/Box.module.css": `
      /* .comment */ .box { width: 1.5em; background: url(x.png); composes: base; }
      .base, .small:hover, .tone-a > .idle { color: red } @media (width > 2px) { .unused { top: 0 } }`,
    "src/Box.tsx": `
      import clsx from "clsx";
      import styles from "./Box.module.css";
      import gone from "./Gone.module.css";
      export function Box({ size, tone, text }: { size: "small" | "large"; tone: "a" | "b"; text: string }) {
        const look = clsx(styles.box, styles.missing, text && styles["idle"], gone.x);
        return <p className={clsx(look, styles[size], styles[\`tone-\${tone}\`])}>{styles[text]}</p>;
      }`,
  });
  expect(checkClassNames(root)).toEqual([
    "src/Box.tsx:6 uses .missing, which src/Box.module.css does not define",
    "src/Box.tsx:6 uses src/Gone.module.css, which is not there",
    "src/Box.tsx:7 uses .large, which src/Box.module.css does not define",
    "src/Box.tsx:7 uses .tone-b, which src/Box.module.css does not define",
    "src/Box.tsx:7 uses a class of which the type does not tell the name",
    "src/Box.module.css defines .unused, which nothing uses",
  ]);
});
