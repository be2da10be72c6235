import type { SettingsDocument } from "../../../contracts/records/SettingsDocument.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { businessApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";
import type { SETTING_ID } from "./SETTING_ID.ts";

export interface SettingAddress {
  businessId: string;
  /** Without one, the document is for the whole business. */
  branchId?: string;
  settingId: SETTING_ID;
}

/** Nothing, when the document was never saved. A refusal fails: taken for nothing, it would be saved over. */
export const getBusinessSetting = async (address: SettingAddress): Promise<SettingsDocument | undefined> =>
  takeAnswer(
    businessApi.GET("/b/{id}/s/{settingId}", {
      params: { path: toPath(address) },
      headers: await getAuthHeaders(),
    }),
  );

/** Replaces the whole document by `input`. */
export async function updateBusinessSetting({
  input,
  ...address
}: SettingAddress & { input: object }): Promise<SettingsDocument> {
  const { businessId, branchId, settingId } = address;
  return takeBody(
    businessApi.PUT("/b/{id}/s/{settingId}", {
      params: { path: toPath(address) },
      body: { businessId, branchId, settingId, ...input },
      headers: await getAuthHeaders(),
    }),
  );
}

const toPath = ({ businessId, branchId, settingId }: SettingAddress) => ({
  id: branchId ? `${businessId}|${branchId}` : businessId,
  settingId,
});
