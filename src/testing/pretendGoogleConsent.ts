import type { CodeRequest } from "../settings/records/googleConsent.ts";

/** Plays Google's pop-up, in which the person agrees at once. `answer` is laid over what it says. */
export function pretendGoogleConsent() {
  const popUp = { requests: [] as CodeRequest[], answer: {} };
  const initCodeClient = (request: CodeRequest) => ({
    requestCode() {
      popUp.requests.push(request);
      request.callback({
        code: "one-time-code",
        scope: request.scope,
        state: request.state,
        ...popUp.answer,
      });
    },
  });
  Object.assign(globalThis, { google: { accounts: { oauth2: { initCodeClient } } } });
  return popUp;
}
