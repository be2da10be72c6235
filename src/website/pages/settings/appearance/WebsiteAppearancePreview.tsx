import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { REACHABLE } from "../../../../design-system/behaviour/REACHABLE.ts";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { ButtonsGroup } from "../../../../design-system/overlays/ButtonsGroup.tsx";
import { MiniSiteFrame } from "../../../widgets/preview/MiniSiteFrame.tsx";
import styles from "./appearance.module.css";

/** The screen of a large phone, in px. */
const PHONE = { width: 428, height: 926 };

const MAX_ZOOM = 2;

/** So that the editor has room beside the preview. */
const TABLET_SCALE = 0.7;

export interface WebsiteAppearancePreviewProps {
  /** Shows the frame alone, as wide as the screen of a phone. */
  hideHeader?: boolean;
}

/** The booking site with the unsaved looks of the form around. */
export function WebsiteAppearancePreview({ hideHeader }: WebsiteAppearancePreviewProps) {
  const { t } = useTranslation();
  const { isLargeScreen } = useTessaroScreenBreakpoint();
  const [zoom, setZoom] = useState(1);
  // Tenths do not add up exactly.
  const change = (tenths: number) =>
    setZoom(Math.min(MAX_ZOOM, Math.max(0, Math.round(zoom * 10 + tenths) / 10)));

  if (hideHeader) {
    const fit = Math.min(1, document.documentElement.clientWidth / PHONE.width);
    return <MiniSiteFrame {...PHONE} zoom={fit} repeatsChanges />;
  }
  return (
    <Card
      header={t("Preview")}
      headerAction={
        <ButtonsGroup>
          <IconButton $size="small" iconName="minus" buttonName={t("ZoomOut")} onPress={() => change(-1)} />
          <IconButton $size="small" iconName="add" buttonName={t("ZoomIn")} onPress={() => change(1)} />
        </ButtonsGroup>
      }
    >
      <div {...REACHABLE} className={styles.preview}>
        <MiniSiteFrame {...PHONE} zoom={isLargeScreen ? zoom : zoom * TABLET_SCALE} repeatsChanges />
      </div>
    </Card>
  );
}
