/*
 * Takes one sign-up session through its creation, an update that meets a 503 and an update that
 * succeeds. The session functions return before their work is done, so the test polls the copy in
 * localStorage and the spied logger.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { leaveDevice, makeEmail } from "../../../testing/authTestTools.ts";
import { answerInstead } from "../../../testing/sessionTestTools.tsx";
import { logger } from "../../logging/logger.ts";
import { callGetSignupSession, createSignupSession, updateSignupSession } from "./signupSession.ts";

beforeEach(leaveDevice);
afterEach(() => void vi.restoreAllMocks());

const readProgress = () => JSON.parse(localStorage.getItem("signup-progress") ?? "{}");

test("a record that cannot be read is not written over", async () => {
  const prospect = { email: makeEmail(), firstName: "Mei", lastName: "Lim", phoneNumber: "+60123456789" };
  createSignupSession(prospect);
  await expect.poll(readProgress).toMatchObject({ currentStep: "signup", serverSynced: true });

  const report = vi.spyOn(logger, "error");
  const calls = answerInstead("/signup/sessions", async () => new Response(null, { status: 503 }));
  // The update stops at reading the record, before its save: one call in all. The copy already has
  // the new step, but stays unsynced.
  updateSignupSession({ currentStep: "email-confirm", completedSteps: ["signup"] });
  await expect.poll(() => report.mock.calls[0]?.[0]).toBe("Failed to update signup session:");
  expect(calls).toHaveBeenCalledOnce();
  expect(readProgress()).toMatchObject({ currentStep: "email-confirm", serverSynced: false });

  vi.restoreAllMocks();
  updateSignupSession({ currentStep: "business-setup" });
  await expect.poll(readProgress).toMatchObject({ serverSynced: true });
  // The update sent only ids, e-mail and progress, so names and phone number must have outlived it
  // in the service's record.
  const record = await callGetSignupSession(readProgress().sessionId);
  expect(record).toMatchObject({ ...prospect, signupSession: { currentStep: "business-setup" } });
});
