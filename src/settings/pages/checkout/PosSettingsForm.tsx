import { useTranslation } from "react-i18next";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import { usePosSettings } from "../../../checkout/records/usePosSettings.ts";
import type { SettingsFormPageProps } from "../../widgets/SettingsFormPage.tsx";
import { SettingsFormPage } from "../../widgets/SettingsFormPage.tsx";

export interface PosSettingsFormProps
  extends Pick<SettingsFormPageProps<PosSettings>, "href" | "schema" | "joins" | "fieldNames" | "children"> {
  title: string;
  /** Shown for the fields that the document lacks, and stored with the next save. */
  defaults: PosSettings;
  /** Makes a stored document fit for the page's fields. */
  prepare?: (settings: PosSettings) => PosSettings;
}

/** One of the forms over the till's settings. A save writes the fields that were edited, and leaves the others. */
export function PosSettingsForm({ prepare = (settings) => settings, ...page }: PosSettingsFormProps) {
  const { t } = useTranslation();
  const { posSettings, error, refetch, updatePosSettings } = usePosSettings({ defaults: page.defaults });
  return (
    <SettingsFormPage<PosSettings>
      {...page}
      formName={t("Settings")}
      crumb={page.title}
      document={posSettings && prepare(posSettings)}
      error={error}
      refetch={refetch}
      save={async ({ changes }) => prepare(await updatePosSettings((stored) => changes(prepare(stored))))}
    />
  );
}
