// Becoming a new owner: with the whole form, or with the short one of the brochure.
import type { AuthTools } from "./AuthTools.ts";
import { submitForm } from "./submitForm.ts";

/** Few visits make an account, so what makes one comes with the first attempt. */
const loadFlows = () => import("./signUpFlows.ts");

export const createSignUpActions = (tools: AuthTools) => ({
  onSignUpClicked: () =>
    submitForm(tools, "signup/setSubmittedAndLoading", "signUpForm", "validateSignUp", async (fields) =>
      (await loadFlows()).signUpOwner(tools, fields),
    ),

  async onBrochureProceed(): Promise<void> {
    const setLoading = (isLoading: boolean) =>
      tools.change("brochure/loading", (state) => {
        state.brochureLoading = isLoading;
      });
    await submitForm(
      tools,
      "brochure/setSubmittedAndLoading",
      "brochureForm",
      "validateBrochure",
      async (fields) => {
        setLoading(true);
        try {
          await (await loadFlows()).signUpFromBrochure(tools, fields);
        } finally {
          setLoading(false);
        }
      },
    );
  },
});
