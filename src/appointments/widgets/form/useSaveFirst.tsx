import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { stopAtUnfinishedField } from "../../../design-system/fields/unfinishedFields.ts";
import { Text } from "../../../design-system/typography/Text.tsx";

/** The form around buttons that act on the stored booking. */
export interface FormAround {
  isEdited: boolean;
  isSaving: boolean;
}

interface HeldButtons {
  /** The action, or only the notice while the form shows what is not stored yet. */
  hold: (act: () => void) => () => void;
  /** Stands beside the buttons: a toast would cover "Save". */
  notice: ReactNode;
}

/** The till, a decision or a message would go by the booking as it was before the edit. */
export function useSaveFirst(isEdited = false): HeldButtons {
  const { t } = useTranslation();
  const [isTold, setTold] = useState(false);
  if (isTold && !isEdited) setTold(false);
  return {
    hold: (act) => () => {
      if (isEdited) setTold(true);
      else if (!stopAtUnfinishedField()) act();
    },
    notice: isTold && (
      <Text role="alert" $colorTheme="danger">
        {t("SaveChangesFirst")}
      </Text>
    ),
  };
}
