/*
 * Reads, saves and deletes a business's branches through businessApi. Each call waits for the
 * sign-in headers before anything is sent, so a failure there means no request went out. A refusal
 * by the service reaches the caller as a ServiceRefusal.
 */
import type { Branch } from "../../../../contracts/records/Branch.ts";
import { getAuthHeaders } from "../../identity/getAuthHeaders.ts";
import { businessApi } from "../../services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../services/takeAnswer.ts";

interface BranchAddress {
  businessId: string;
  branchId: string;
}

/**
 * A business without branches must answer with an empty list; a missing body is thrown as
 * MissingAnswer.
 */
export async function callGetBranches({ businessId }: Pick<BranchAddress, "businessId">): Promise<Branch[]> {
  return takeBody(
    businessApi.GET("/business/{businessId}/branches", {
      params: { path: { businessId } },
      headers: await getAuthHeaders(),
    }),
  );
}

export async function callGetBranch({ businessId, branchId }: BranchAddress): Promise<Branch> {
  return takeBody(
    businessApi.GET("/business/{businessId}/branches/{branchId}", {
      params: { path: { businessId, branchId } },
      headers: await getAuthHeaders(),
    }),
  );
}

/** Takes the whole record; a new branch has the id "create". */
export async function callSaveBranch(businessId: string, branch: Branch): Promise<Branch> {
  // The address names no branch, so the id inside the record tells which one is meant.
  return takeBody(
    businessApi.PUT("/business/{businessId}/branches", {
      params: { path: { businessId } },
      body: branch,
      headers: await getAuthHeaders(),
    }),
  );
}

export async function callDeleteBranch({ businessId, branchId }: BranchAddress): Promise<{ success: true }> {
  // takeAnswer and not takeBody, since a deletion may be answered without a body. A refusal throws
  // here, so the success below is reached only after an accepted call.
  await takeAnswer(
    businessApi.DELETE("/business/{businessId}/branches/{branchId}", {
      params: { path: { businessId, branchId } },
      headers: await getAuthHeaders(),
    }),
  );
  return { success: true };
}
