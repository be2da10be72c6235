import { randomBytes } from "node:crypto";
import { expect, test } from "vitest";
import { makeFixture } from "../source/makeFixture.ts";
import { compareSizes } from "./compareSizes.ts";
import { measurePages } from "./measurePages.ts";

test("a page counts with what it adds to the frame, each file once; texts count in their longest language", () => {
  const kilobytes = (count: number) => randomBytes(count * 750).toString("base64");
  const manifest = {
    "index.html": { file: "index.js", imports: ["_shared.js"] },
    "_shared.js": { file: "shared.js" },
    "src/shell/frame/AppShell.tsx": { file: "frame.js", imports: ["_shared.js"] },
    "src/home/pages/Home.tsx": { file: "home.js", imports: ["_shared.js", "index.html"] },
    "src/auth/pages/SignIn.tsx": { file: "sign-in.js" },
    "src/home/widgets/Chart.tsx": { file: "chart.js" },
  };
  const dist = makeFixture({
    "built-files.json": JSON.stringify(manifest),
    "index.js": kilobytes(10),
    "shared.js": kilobytes(20),
    "frame.js": kilobytes(8),
    "home.js": kilobytes(40),
    "sign-in.js": kilobytes(4),
    "locales/en/app.json": kilobytes(4),
    "locales/ms-MY/app.json": kilobytes(12),
    "assets/icons-abc.svg": kilobytes(16),
  });
  const sizes = [...measurePages(dist)].map(([page, size]) => [page, Math.round(size)]);
  expect(sizes).toEqual([
    ["index.html", 23],
    ["frame", 29],
    ["texts", 9],
    ["icons", 12],
    ["src/home/pages/Home.tsx", 30],
    ["src/auth/pages/SignIn.tsx", 26],
  ]);
});

test("a page over its budget and a budget without its page fail; budgets only shrink", () => {
  const sizes = new Map([
    ["index.html", 99.2],
    ["src/auth/pages/SignIn.tsx", 150],
    ["src/home/pages/Home.tsx", 301],
  ]);
  const budgets = {
    "index.html": 120,
    "src/": 300,
    "src/auth/": 160,
    "src/team/": 300,
    "src/gone/Gone.tsx": 100,
  };
  const { faults, tightened } = compareSizes(sizes, budgets);
  expect(faults).toEqual([
    "src/home/pages/Home.tsx: 301.0 kB of 300",
    "src/gone/Gone.tsx is not among the built files",
  ]);
  expect(tightened).toEqual({ ...budgets, "index.html": 100, "src/auth/": 150 });
});
