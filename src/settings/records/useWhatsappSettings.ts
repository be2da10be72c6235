/*
 * Gives a branch its WhatsApp texts through the shared business-setting hook, with a read of its
 * own that falls back to the document of the whole business. Saving goes through the same hook
 * under the branch's address.
 */
import type { WhatsappTemplateSettings } from "../../../contracts/records/WhatsappTemplateSettings.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import type { Changes } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { getBusinessSetting, type SettingAddress } from "./businessSettingCalls.ts";
import { SETTING_ID } from "./SETTING_ID.ts";
import { useBusinessSetting } from "./useBusinessSetting.ts";

export const DEFAULT_WHATSAPP_SETTINGS: WhatsappTemplateSettings = {
  language: "en",
  branch_link: "",
  cfm_custom_msg: "",
  rmdr_custom_msg: "",
  edit_custom_msg: "",
  cancel_custom_msg: "",
  pending_approval_custom_msg: "",
};

/** A branch's own texts, or those of the whole business as long as it has none. A save is always the branch's. */
export function useWhatsappSettings({ branchId }: { branchId: string }) {
  const businessId = useAppContext().business?.businessId;
  // An empty branchId also empties the businessId passed on, so the hook gets no business to read
  // for until a branch is chosen.
  const { setting, error, refetch, saveSetting } = useBusinessSetting({
    queryKey: QUERY_KEYS.communications.whatsappSettings(businessId, branchId),
    businessId: branchId && businessId,
    branchId,
    settingId: SETTING_ID.WHATSAPP_TEMPLATE,
    defaults: DEFAULT_WHATSAPP_SETTINGS,
    read: readOwnOrShared,
  });
  const whatsappSettings: WhatsappTemplateSettings | null | undefined = setting;
  const updateWhatsappSettings: (
    changes: Changes<WhatsappTemplateSettings>,
  ) => Promise<WhatsappTemplateSettings> = saveSetting;
  return { whatsappSettings, error, refetch, updateWhatsappSettings };
}

async function readOwnOrShared(address: SettingAddress) {
  const own = await getBusinessSetting(address);
  // An empty object counts as having no texts, just like a missing document.
  if (own && Object.keys(own).length > 0) return own;
  const shared = await getBusinessSetting({ ...address, branchId: undefined });
  // The branch's address is spread last, so shared texts carry the ids of the branch asked for and
  // not those of the document they came from. A missing shared document is answered as it is.
  return shared && { ...shared, ...address };
}
