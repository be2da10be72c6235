/*
 * Checks that an event announced while nobody listens is kept and handed to the first listener
 * alone, whereas later events reach both. The kept events are module state, so no listener may be
 * registered earlier.
 */
import { expect, test, vi } from "vitest";
import { announceIdentityEvent, followIdentityEvents } from "./identityEvents.ts";

test("what happened before anybody listened is told once, to the first who does", () => {
  announceIdentityEvent({ event: "signInWithRedirect" });
  const [first, second] = [vi.fn(), vi.fn()];
  followIdentityEvents(first);
  followIdentityEvents(second);
  announceIdentityEvent({ event: "signedOut" });
  expect(first.mock.calls).toEqual([[{ event: "signInWithRedirect" }], [{ event: "signedOut" }]]);
  expect(second.mock.calls).toEqual([[{ event: "signedOut" }]]);
});
