import type { USER_SETTING_ID, UserSettingAddress } from "../../core/preferences/userSettings.ts";
import { useAppContext } from "../../core/session/AppContext.ts";

/** Where a document of the signed-in person's own lies. Its ids are empty until the person is known. */
export function useUserSettingAddress(settingId: USER_SETTING_ID): UserSettingAddress {
  const { businessId = "", userId = "" } = useAppContext().currUser ?? {};
  return { businessId, userId, settingId };
}
