/*
 * Connects the tags stored on a record to a multiple select over the business's tags of one
 * purpose. Stored tags that are missing from the options are put in front of them, so that they
 * stay visible and can be unselected. A change turns the chosen options back into pairs of id and
 * label for the record.
 */
import type { ReactNode, Ref } from "react";
import { useTranslation } from "react-i18next";
import type { TAG_PURPOSE } from "../../../../contracts/customers.ts";
import type { TagLabel } from "../../../../contracts/records/Tag.ts";
import { TagSelect } from "../../../design-system/selects/TagSelect.tsx";
import { useTag } from "../../records/useTag.ts";
import { ManageTagsLink } from "./ManageTagsLink.tsx";

export interface TagMultiSelectProps {
  purposeId: TAG_PURPOSE;
  values: readonly TagLabel[];
  /**
   * Gets the whole new list. Known tags take the label of their option, while an unknown one keeps
   * its stored entry, so the suffix added for display is not saved.
   */
  onChange: (values: TagLabel[]) => void;
  onBlur?: () => void;
  label?: ReactNode;
  placeholder?: string;
  optional?: boolean;
  /** Without one, the tags can be managed from here. */
  description?: ReactNode;
  noResultsMessage?: string;
  errorMessage?: ReactNode;
  isInvalid?: boolean;
  disabled?: boolean;
  inputRef?: Ref<HTMLInputElement>;
}

/** Chooses among the business's tags of one purpose. A deleted one can be taken off the record that still has it. */
export function TagMultiSelect(props: TagMultiSelectProps) {
  const { purposeId, values, onChange, optional = true, description, noResultsMessage, ...field } = props;
  const { t } = useTranslation();
  const { tagOptions, optionStatus } = useTag(purposeId);

  // Until the options have arrived, tags that do exist land here too. That is why they are called
  // deleted only once `optionStatus` is "finished".
  const unknown = values.filter(({ tagId }) => !tagOptions.some(({ value }) => value === tagId));
  // With the status "finished", a stored label "Moved away" is shown as "Moved away (Deleted)".
  // Without a label the id stands in.
  const unknownOptions = unknown.map(({ tagId, label }) => ({
    value: tagId,
    label: optionStatus === "finished" ? `${label || tagId} (${t("Deleted")})` : label || tagId,
  }));

  return (
    <TagSelect
      {...field}
      optional={optional}
      selectionMode="multiple"
      options={[...unknownOptions, ...tagOptions]}
      selectedItems={values.map(({ tagId }) => tagId)}
      onChange={(chosen) =>
        onChange(
          chosen.map(
            ({ value, label }) => unknown.find(({ tagId }) => tagId === value) ?? { tagId: value, label },
          ),
        )
      }
      noResultsMessage={noResultsMessage ?? t(optionStatus === "error" ? "ServicesNotReached" : "NoTags")}
      description={
        description ?? (
          <ManageTagsLink
            purposeId={purposeId}
            isDisabled={props.disabled}
            // Otherwise the next save would write it back.
            onTakenOff={(taken) => onChange(values.filter(({ tagId }) => tagId !== taken))}
          />
        )
      }
    />
  );
}
