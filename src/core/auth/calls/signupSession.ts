// Tells the account service how far a new sign-up has come, with a small copy on this device. It serves the
// business's follow-up only: no flow waits for it, and its failures are logged.
import type {
  SignupProgressRecord,
  SignupSessionRecord,
  SignupStep,
} from "../../../../contracts/records/SignupSession.ts";
import type { SignupSessionChange } from "../../../../contracts/services/AccountService.ts";
import { logger } from "../../logging/logger.ts";
import { accountApi } from "../../services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../services/takeAnswer.ts";
import { getStoredItem, removeStoredItem, setStoredItem } from "../../storage/storedItems.ts";
import { nowInSeconds } from "../../time/nowInSeconds.ts";
import { createRandomId } from "../../values/createRandomId.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";

/**
 * Written and removed together with the progress. The progress holds the id too, and readProgress
 * takes it from there.
 */
const SIGNUP_SESSION_ID_KEY = "signup-session-id";
const SIGNUP_PROGRESS_KEY = "signup-progress";

/**
 * One day, added to the present time in Unix seconds to give a new session's expiresAt.
 */
const LIFETIME_SECONDS = 86_400;

/** The copy on this device. */
interface SignupProgress {
  sessionId: string;
  email: string;
  currentStep: SignupStep;
  /** Unix seconds. */
  lastUpdated: number;
  /** The last change has reached the account service. */
  serverSynced: boolean;
}

/**
 * The tail of the queue, shared by all changes in this module. It starts out resolved, so the
 * first change need not wait for anything.
 */
let lastChange = Promise.resolve();

/** Changes reach the service one after the other, in the background. */
function inOrder(failureReport: string, change: () => Promise<void>): void {
  // The catch belongs to the stored chain: a failed change is logged and the next one still runs.
  // Without it, one rejection would skip the changes queued behind it.
  lastChange = lastChange.then(change).catch((failure) => logger.error(failureReport, failure));
}

/** Every change so far has reached the service, or has failed to. */
export const whenSignupSessionSaved = (): Promise<void> => lastChange;

type Prospect = Pick<SignupSessionRecord, "email" | "firstName" | "lastName" | "phoneNumber">;

/**
 * Returns before anything is stored or sent, and does not tell the caller of a failure. Whoever
 * needs the work to be over awaits whenSignupSessionSaved.
 */
export function createSignupSession(prospect: Prospect): void {
  startSession("Failed to create signup session:", prospect, "create", {});
}

/**
 * Business name and phone number go out twice, in the record and in the metadata of the change.
 */
export function createBrochureSignupSession(email: string, phoneNumber: string, businessName: string): void {
  startSession(
    "Failed to create brochure session:",
    { email, phoneNumber, businessName, leadType: "direct_brochure_signup" },
    "brochure-create",
    { businessName, phoneNumber },
  );
}

/**
 * Keeps an unsynced copy first, then saves the record, then marks the copy as synced. If the save
 * fails, the first copy stays with serverSynced false, and later updates go by its session id.
 */
function startSession(
  failureReport: string,
  prospect: Omit<SignupSessionRecord, "sessionId" | "prospectId" | "signupSession">,
  action: SignupSessionChange["action"],
  metadata: SignupSessionChange["metadata"],
): void {
  inOrder(failureReport, async () => {
    // Each start makes a new id and writes over the copy of any sign-up before it.
    const sessionId = createRandomId();
    const { email } = prospect;
    await keepProgress({ sessionId, email, currentStep: "signup", serverSynced: false });
    const signupSession: SignupProgressRecord = {
      currentStep: "signup",
      completedSteps: [],
      status: "active",
      expiresAt: nowInSeconds() + LIFETIME_SECONDS,
    };
    const record = { prospectId: createRandomId(), sessionId, ...prospect, signupSession };
    const saved = await callSaveSignupSession({ result: record, action, metadata });
    // The service may answer with another session id, which then replaces the one made here. With
    // no answer, or an empty id in it, the one made here stays.
    await keepProgress({
      sessionId: saved?.result.sessionId || sessionId,
      email,
      currentStep: "signup",
      serverSynced: true,
    });
  });
}

/** Does nothing for a person whose sign-up began on another device. */
export function updateSignupSession(changes: Partial<SignupProgressRecord>): void {
  // The copy is read inside the queue, not at the call, so an update made right after
  // createSignupSession finds what the creation has stored.
  inOrder("Failed to update signup session:", async () => {
    const progress = await readProgress();
    if (progress === undefined) return;
    // A change without a step, such as a mere error, leaves the step as it was.
    const currentStep = changes.currentStep ?? progress.currentStep;
    // The step is kept here before the service is asked, so readUnconfirmedEmail goes by the new
    // step even when the service fails.
    await keepProgress({ ...progress, currentStep, serverSynced: false });
    // The changes are laid over the progress the service holds, so it has to be fetched first; if
    // that fails, nothing is sent. The merge is shallow: with completedSteps ["signup"] in the
    // record, a change of currentStep alone keeps that list, while a change with its own
    // completedSteps replaces it whole.
    const { prospectId, sessionId, email, signupSession } = await callGetSignupSession(progress.sessionId);
    const result = { prospectId, sessionId, email, signupSession: { ...signupSession, ...changes } };
    await callSaveSignupSession({ result, action: "update", metadata: {} });
    // Meanwhile the sign-up may be over.
    if ((await readProgress())?.sessionId !== sessionId) return;
    // Writing without the check above would bring back a copy that clearSignupSession has removed,
    // or overwrite that of a newer sign-up.
    await keepProgress({ ...progress, currentStep, serverSynced: true });
  });
}

export function recordSignupSessionError(
  failure: unknown,
  changes: Partial<SignupProgressRecord> = {},
): void {
  // The failure's text comes after the spread, so it wins over a lastError among the changes. A
  // thrown string is kept as it is.
  updateSignupSession({
    ...changes,
    lastError: failure instanceof Error ? failure.message : String(failure),
  });
}

/**
 * Does not go through the queue, so it can remove the copy while a change is still waiting for the
 * service.
 */
export async function clearSignupSession(): Promise<void> {
  await removeStoredItem(SIGNUP_SESSION_ID_KEY);
  await removeStoredItem(SIGNUP_PROGRESS_KEY);
}

/** Whose e-mail waits to be confirmed; a reload, as on the way to the code's message, empties the forms. */
export async function readUnconfirmedEmail(): Promise<string | undefined> {
  const progress = await readProgress();
  return progress && isUnconfirmed(progress) ? progress.email : undefined;
}

/**
 * At any later step, such as "business-setup", readUnconfirmedEmail answers undefined.
 */
const isUnconfirmed = ({ currentStep }: SignupProgress) =>
  currentStep === "signup" || currentStep === "email-confirm";

export async function callGetSignupSession(sessionId: string): Promise<SignupSessionRecord> {
  const params = { path: { sessionId } };
  return (await takeBody(accountApi.GET("/signup/sessions/{sessionId}", { params }))).result;
}

const callSaveSignupSession = (change: SignupSessionChange) =>
  takeAnswer(accountApi.POST("/signup/sessions", { body: change }));

async function keepProgress(progress: Omit<SignupProgress, "lastUpdated">): Promise<void> {
  await setStoredItem(SIGNUP_SESSION_ID_KEY, progress.sessionId);
  // The time comes after the spread, so a progress that was read and is written back gets a new
  // stamp in place of its old one.
  await setStoredItem(SIGNUP_PROGRESS_KEY, JSON.stringify({ ...progress, lastUpdated: nowInSeconds() }));
}

/**
 * A copy that is missing, is not JSON or lacks one of its texts counts as no sign-up at all. Only
 * a failure to parse is logged.
 */
async function readProgress(): Promise<SignupProgress | undefined> {
  const stored = await getStoredItem(SIGNUP_PROGRESS_KEY);
  if (stored === null) return undefined;
  try {
    const progress: unknown = JSON.parse(stored);
    if (isProgress(progress)) return { ...progress, email: normalizeEmail(progress.email) };
  } catch (failure) {
    logger.error("Error parsing signup progress:", failure);
  }
  return undefined;
}

function isProgress(value: unknown): value is SignupProgress {
  // Object() makes destructuring possible for whatever JSON can hold: a stored "null" gives three
  // undefined values and so false, not a TypeError.
  const { sessionId, email, currentStep } = Object(value) as Partial<SignupProgress>;
  return [sessionId, email, currentStep].every((text) => typeof text === "string");
}
