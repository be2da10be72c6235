/*
 * Checks how links resolve against the browser's own location: which become dashboard paths, which
 * stay web addresses and which give `undefined`.
 */
import { expect, test } from "vitest";
import { readLink } from "./readLink.ts";

// Two leading slashes name another host, so such a link takes only the protocol from the page.
test.each([
  ["/appointments/7/details?tab=notes", "/appointments/7/details?tab=notes", true],
  ["appointments/calendar", "/appointments/calendar", true],
  [`${location.origin}//other.site/x`, "/other.site/x", true],
  ["orvella://team/invite", "/team/invite", true],
  ["https://other.site/customers?x=2", "https://other.site/customers?x=2", false],
  ["//other.site/customers", `${location.protocol}//other.site/customers`, false],
])("%s leads to %s", (link, address, isInside) => {
  expect(readLink(link)).toEqual({ address, isInside });
});

test.each([undefined, "", "javascript:alert(1)", "data:text/html,hi", "whatsapp://send?text=a", "http://"])(
  "%s leads nowhere",
  (link) => expect(readLink(link)).toBeUndefined(),
);
