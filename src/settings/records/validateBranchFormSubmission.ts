/**
 * Compares the ids a branch form was filled with against those of the address and the session, and
 * stops at the first that disagrees. Each refusal goes through one helper, which logs the details
 * and answers a message for the user.
 */
interface BranchFormSubmission {
  urlBranchId?: string | undefined;
  formBranchId?: string | undefined;
  formBusinessId?: string | undefined;
  sessionBusinessId?: string | undefined;
  isCreateMode?: boolean | undefined;
}

type BranchValidation = { isValid: true } | { isValid: false; errorMessage: string };

/** Keeps the values of one branch, or of one business, from being saved as those of another. */
export function validateBranchFormSubmission(submission: BranchFormSubmission): BranchValidation {
  const { urlBranchId, formBranchId, formBusinessId, sessionBusinessId, isCreateMode } = submission;
  // Passes before any id is looked at, so a new branch needs none.
  if (isCreateMode) return { isValid: true };
  if (!urlBranchId) {
    return refuse(
      "Missing branch ID. Please refresh and try again.",
      "Branch ID validation failed - no URL branchId",
    );
  }
  // The route's unfilled placeholder is a non-empty text, so the check above lets it through.
  if (urlBranchId === ":branchId") {
    return refuse(
      "Invalid branch ID. Please refresh and try again.",
      "Branch ID validation failed - placeholder branchId detected",
    );
  }
  // A form without a branch id passes; only two different ids are refused, such as "b1" in the
  // address and "b2" in the form.
  if (formBranchId && formBranchId !== urlBranchId) {
    return refuse(
      "Branch data mismatch detected. Please refresh and try again.",
      "Branch ID mismatch detected - aborting save to prevent corruption",
      { urlBranchId, formBranchId },
    );
  }
  // Compared only when both are known.
  if (formBusinessId && sessionBusinessId && formBusinessId !== sessionBusinessId) {
    return refuse(
      "Business context has changed. Please refresh the page and try again.",
      "Business ID mismatch detected - aborting save to prevent cross-business data corruption",
      { formBusinessId, sessionBusinessId },
    );
  }
  return { isValid: true };
}

/**
 * Only errorMessage reaches the caller; the rest goes to the console.
 */
function refuse(errorMessage: string, ...diagnosis: unknown[]): BranchValidation {
  console.error(...diagnosis);
  return { isValid: false, errorMessage };
}
