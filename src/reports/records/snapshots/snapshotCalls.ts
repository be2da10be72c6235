/*
 * Lists a business's snapshots, reads the figures of one and has a new one made for the customers'
 * finances. The functions put businessId into the path and hand the request to takeBody with the
 * auth headers. A failed request rejects the promise, and nothing is caught here.
 */
import type {
  CustomerFinancialSnapshotData,
  Snapshot,
  SnapshotDataset,
  SnapshotWithData,
} from "../../../../contracts/records/Snapshot.ts";
import type { SnapshotListRequest } from "../../../../contracts/services/SnapshotCalls.ts";
import { getAuthHeaders } from "../../../core/identity/getAuthHeaders.ts";
import { reportsApi } from "../../../core/services/serviceClients.ts";
import { takeBody } from "../../../core/services/takeAnswer.ts";

type InBusiness<Request> = { businessId: string } & Request;

export async function callListSnapshots({
  businessId,
  ...body
}: InBusiness<SnapshotListRequest>): Promise<Snapshot[]> {
  // An answer without a result becomes an empty list, so callers can go through it without a
  // check.
  const { result = [] } = await takeBody(
    reportsApi.POST("/business/{businessId}/snapshots", {
      params: { path: { businessId } },
      body,
      headers: await getAuthHeaders(),
    }),
  );
  return result;
}

/** Of all times. */
export const callListSnapshotsByPurpose = (
  request: InBusiness<Pick<SnapshotListRequest, "purposeId" | "pagination">>,
): Promise<Snapshot[]> => callListSnapshots(request);

/** The figures themselves, in the shape of the snapshot's purpose. */
export async function callGetSnapshot<Data extends SnapshotDataset>({
  businessId,
  snapshotId,
}: InBusiness<{ snapshotId: string }>): Promise<Data | undefined> {
  const { s3Data } = await takeBody(
    reportsApi.GET("/business/{businessId}/snapshots/{snapshotId}", {
      params: { path: { businessId, snapshotId } },
      headers: await getAuthHeaders(),
    }),
  );
  // Nothing checks the shape at run time. The caller must name the Data that belongs to the
  // snapshot's purpose, and must expect undefined.
  return s3Data as Data | undefined;
}

/**
 * An undefined note is left out of the body, while an empty one is sent.
 */
export const callGenerateCustomerFinancialSnapshot = async ({
  businessId,
  note,
}: InBusiness<{ note?: string }>): Promise<SnapshotWithData<CustomerFinancialSnapshotData>> =>
  takeBody(
    reportsApi.POST("/business/{businessId}/snapshots/generate/customer-financial", {
      params: { path: { businessId } },
      body: { ...(note !== undefined && { note }) },
      headers: await getAuthHeaders(),
    }),
  );
