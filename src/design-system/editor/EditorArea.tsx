import { useTranslation } from "react-i18next";
import { LoadFailure } from "../loader/LoadFailure.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";
import styles from "./editor.module.css";
import type { useRichText } from "./useRichText.ts";

/** Where the text is written, and what stands there until that is possible. */
export function EditorArea({ areaRef, editor, hasFailed, retry }: ReturnType<typeof useRichText>) {
  const { t } = useTranslation();
  if (hasFailed) return <LoadFailure retry={retry}>{t("EditorNotLoaded")}</LoadFailure>;
  return (
    <div ref={areaRef} className={styles.area}>
      {!editor && <Skeleton style={{ flex: 1 }} />}
    </div>
  );
}
