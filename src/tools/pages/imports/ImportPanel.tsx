/*
 * Puts the upload step together: example, file picker, instructions, progress and the button that
 * starts it. The chosen file lives here, while the phase and results live in `useMigrationUpload`,
 * whose whole state is handed on to `ImportProgress`. Picking a file only stores it; the upload
 * begins with the button, which is shown while a file is chosen and the phase is "idle".
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { PlainBulletList } from "../../../design-system/display/PlainBulletList.tsx";
import { DocumentUploader } from "../../../design-system/files/DocumentUploader.tsx";
import { NoEditWarningBanner } from "../../../design-system/toasts/NoEditWarningBanner.tsx";
import type { MigrationUploadOptions } from "../../records/imports/createMigrationUpload.ts";
import { getMigrationFormat } from "../../records/imports/migrationSupport.ts";
import { useMigrationUpload } from "../../records/imports/useMigrationUpload.ts";
import { ExampleCard } from "./ExampleCard.tsx";
import styles from "./ImportPanel.module.css";
import { ImportProgress } from "./ImportProgress.tsx";

export type ImportPanelProps = Omit<MigrationUploadOptions, "formatVariant" | "refreshLists">;

/** What the file has to look like, the file itself, and what becomes of it. */
export function ImportPanel(props: ImportPanelProps) {
  const { competitor, dataType } = props;
  const { t } = useTranslation();
  const { canEdit } = useCanUserAccessThisPage({ href: ROUTES.TOOLS_DATA_MIGRATION_UPLOAD });
  const [file, setFile] = useState<File | null>(null);
  const migration = useMigrationUpload(props);
  // May be undefined for a combination without a format. Then there is no example, the instruction
  // list is empty and the button falls back to the "Upload" label.
  const format = getMigrationFormat(competitor, dataType);
  // Choosing or removing a file also resets the migration, so that the result of an earlier file
  // does not stand beside a new one. Cancelling a review resets without passing through here,
  // which is why the file stays chosen and can be sent again.
  function take(chosen: File | null) {
    migration.reset();
    setFile(chosen);
  }
  return (
    <>
      {format && <ExampleCard format={format} />}
      <div className={styles.area}>
        <DocumentUploader value={file} onChange={take} accept=".csv,.xlsx,.xls" />
        <Card>
          <PlainBulletList items={format?.instructionKeys.map((key) => t(key)) ?? []} />
        </Card>
      </div>
      <NoEditWarningBanner canEdit={canEdit} />
      <ImportProgress {...migration} dataType={dataType} />
      {file && migration.phase === "idle" && (
        <div className={styles.actions}>
          <SolidButton isDisabled={!canEdit} onPress={() => void migration.upload(file)}>
            {t(format?.importButtonKey ?? "Upload")}
          </SolidButton>
        </div>
      )}
    </>
  );
}
