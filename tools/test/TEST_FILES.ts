/** The three kinds of tests, the quickest first. */
export const TEST_FILES = {
  /** Rules, tools and the local platform, in plain Node.js. */
  logic: {
    include: ["{contracts,rules,platform,src,tools}/**/*.test.ts"],
    exclude: ["**/*.browser.test.ts"],
  },
  /** Whatever needs a page: components, storage, the identity client. */
  browser: { include: ["src/**/*.test.tsx", "{src,platform}/**/*.browser.test.ts"], exclude: [] },
  /** A person's way through the built dashboard. */
  journeys: { include: ["journeys/**/*.journey.ts"], exclude: [] },
};
