import { useTranslation } from "react-i18next";
import { LinkButton } from "../buttons/LinkButton.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./editor.module.css";
import type { useRichText } from "./useRichText.ts";

/** Where the text is written, and what stands there until that is possible. */
export function EditorArea({ areaRef, editor, hasFailed, retry }: ReturnType<typeof useRichText>) {
  const { t } = useTranslation();
  if (hasFailed) {
    return (
      <div className={styles.missing}>
        <Text $colorTheme="subtle">{t("EditorNotLoaded")}</Text>
        <LinkButton onPress={retry}>{t("TryAgain")}</LinkButton>
      </div>
    );
  }
  return (
    <div ref={areaRef} className={styles.area}>
      {!editor && <Skeleton style={{ height: "100%" }} />}
    </div>
  );
}
