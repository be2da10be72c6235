import { type ReactNode, type RefObject, useEffect, useState } from "react";
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { stopAtUnfinishedField } from "../../../design-system/fields/unfinishedFields.ts";
import { Text } from "../../../design-system/typography/Text.tsx";

/** The form around buttons that act on the stored booking. */
export interface FormAround {
  /** Read when one of them is pressed. */
  isEdited: RefObject<boolean>;
  isSaving: boolean;
}

interface HeldButtons {
  /** The action, or only the notice while the form shows what is not stored yet. */
  hold: (act: () => void) => () => void;
  /** Stands beside the buttons: a toast would cover "Save". */
  notice: ReactNode;
}

/** The till, a decision or a message would go by the booking as it was before the edit. */
export function useSaveFirst(isEdited?: RefObject<boolean>): HeldButtons {
  const [isTold, setTold] = useState(false);
  return {
    hold: (act) => () => {
      if (isEdited?.current) setTold(true);
      else if (!stopAtUnfinishedField()) act();
    },
    notice: isTold && <SaveFirstNotice onSaved={setTold} />,
  };
}

function SaveFirstNotice({ onSaved }: { onSaved: (isTold: false) => void }) {
  const { t } = useTranslation();
  const isEdited = Object.keys(useFormState().dirtyFields).length > 0;
  useEffect(() => {
    if (!isEdited) onSaved(false);
  }, [isEdited, onSaved]);
  return (
    <Text role="alert" $colorTheme="danger">
      {t("SaveChangesFirst")}
    </Text>
  );
}
