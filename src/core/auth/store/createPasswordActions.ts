/*
 * Ties the buttons of the password pages to their flows. Each action hands submitForm or
 * resendCode the tools, a label, a form and a callback, and the callback first loads
 * passwordFlows.ts and then runs one function of it. A module is loaded once, so later attempts
 * reuse the first download.
 */
import type { AuthTools } from "./AuthTools.ts";
import { resendCode } from "./resendCode.ts";
import { submitForm } from "./submitForm.ts";

/** Few visits need a new password, so what makes one comes with the first attempt. */
const loadFlows = () => import("./passwordFlows.ts");

export const createPasswordActions = (tools: AuthTools) => ({
  onSignInPasswordResetClicked: () =>
    submitForm(
      tools,
      "handleSignInPasswordResetClicked/submittedOnce",
      "signInConfirmPasswordResetForm",
      "validateSignInConfirmPasswordReset",
      async ({ password }) => (await loadFlows()).replaceTemporaryPassword(tools, password),
    ),

  onResetPasswordClicked: () =>
    submitForm(
      tools,
      "handleOnResetPasswordClicked/setLoading",
      "resetPasswordForm",
      "validateResetPassword",
      async ({ email }) => (await loadFlows()).requestReset(tools, email),
    ),

  onResendResetCode: () =>
    resendCode(tools, "resendResetCode", "resetPasswordConfirmForm", "code", async () => {
      const { sendResetCode } = await loadFlows();
      // requestReset copies the address into the confirm form, so it is read from there, and only
      // after the flows have loaded.
      await sendResetCode(tools.get().resetPasswordConfirmForm?.fields.email ?? "");
    }),

  onResetPasswordConfirmClicked: () =>
    submitForm(
      tools,
      "handleResetPasswordConfirmForm/submittedOnce",
      "resetPasswordConfirmForm",
      "validateResetPasswordConfirm",
      async (fields) => (await loadFlows()).confirmReset(tools, fields),
    ),
});
