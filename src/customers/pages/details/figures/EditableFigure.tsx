/*
 * Joins a labelled value with the dialog that edits it, and keeps whether that dialog is open. The
 * caller supplies the text to show and the way to save; the editor's starting number is read from
 * the customer by the field's name. The two may differ, as with credit, where the text is a total.
 */
import { type ReactNode, useState } from "react";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import type { LabelledValueProps } from "../../../../design-system/display/values/LabelledValueProps.ts";
import type { NewStoredValue } from "../../../records/redeemables/useStoredValueWrite.ts";
import type { StoredValueField } from "../../../widgets/storedValue/STORED_VALUE_TEXTS.ts";
import { StoredValueEditDialog } from "../../../widgets/storedValue/StoredValueEditDialog.tsx";
import { useCustomerDetails } from "../useCustomerDetails.ts";

export interface EditableFigureProps extends LabelledValueProps {
  field: StoredValueField;
  /**
   * Gets a function from the present number to the new one instead of a finished number, so a sum
   * can be applied to the latest value.
   */
  onSubmit: (next: NewStoredValue) => Promise<unknown>;
  /** Stands in the editor. */
  footerSlot?: ReactNode;
  /** Phones show figures as rows, other screens as large values. */
  isNeverRow?: boolean;
}

/** One number of the customer's stored value. A press on it opens its editor. */
export function EditableFigure({ field, onSubmit, footerSlot, isNeverRow, ...figure }: EditableFigureProps) {
  const { business, customer, isLoading, canEdit, refetch } = useCustomerDetails();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const [isOpen, setOpen] = useState(false);
  // Someone who may not edit gets the same size without the editable look, and no onEdit below.
  const largeVariant = canEdit ? "emphasis-editable" : "emphasis";

  async function submit(next: NewStoredValue) {
    try {
      await onSubmit(next);
    } catch (failure) {
      // It may have been done all the same.
      void refetch();
      // Thrown again so that the dialog learns of the failure; swallowed here, it would pass for a
      // success. The refetch is not awaited, so the message does not wait for it.
      throw failure;
    }
  }
  return (
    <>
      <LabelledValue
        {...figure}
        variant={isSmallScreen && !isNeverRow ? "mobile-row" : largeVariant}
        isFetching={isLoading}
        onEdit={canEdit ? () => setOpen(true) : undefined}
      />
      <StoredValueEditDialog
        field={field}
        isOpen={isOpen}
        setOpen={setOpen}
        currentValue={customer?.[field] ?? 0}
        currency={business?.currency}
        onSubmit={submit}
        footerSlot={footerSlot}
      />
    </>
  );
}
