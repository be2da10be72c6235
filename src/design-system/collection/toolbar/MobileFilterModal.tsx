/*
 * Puts the filter form into an overlay with a Reset and a Done button. It keeps no state: the
 * buttons only call onReset and onCompleted, so clearing the query and closing the overlay are up
 * to the owner.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../buttons/Button.tsx";
import { SolidButton } from "../../buttons/SolidButton.tsx";
import type { TessaroFilterProps } from "../../filter/FilterContext.ts";
import { TessaroFilter } from "../../filter/TessaroFilter.tsx";
import { FooterButtonsGroup } from "../../overlays/FooterButtonsGroup.tsx";
import { Overlay, type OverlayProps } from "../../overlays/Overlay.tsx";

export interface MobileFilterModalProps extends OverlayProps {
  filterProps: TessaroFilterProps;
  onReset(): void;
  onCompleted(): void;
}

/** The filters of a collection on phones. */
export function MobileFilterModal(props: MobileFilterModalProps) {
  // The rest goes to the overlay. It is spread after the default header, so a caller can replace
  // that, but before the footer, which stays as it is here.
  const { filterProps, onReset, onCompleted, ...overlay } = props;
  const { t } = useTranslation();
  return (
    <Overlay
      header={t("Filters")}
      {...overlay}
      footer={
        <FooterButtonsGroup>
          <Button $expand onPress={onReset}>
            {t("Reset")}
          </Button>
          <SolidButton $expand $color="brand" onPress={onCompleted}>
            {t("Done")}
          </SolidButton>
        </FooterButtonsGroup>
      }
    >
      <TessaroFilter {...filterProps} variant="card" isOpen />
    </Overlay>
  );
}
