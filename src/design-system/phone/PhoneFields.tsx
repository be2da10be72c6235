/*
 * Draws a searchable country select beside or above a telephone field. It holds no state: the
 * number and country come in as props, and typing or choosing only calls the owner back. Both
 * callbacks can be left out, as when the pair is shown disabled.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { FieldContainer } from "../fields/FieldContainer.tsx";
import { TextField, type TextFieldProps } from "../fields/TextField.tsx";
import { Select } from "../selects/Select.tsx";
import { InlineText } from "../typography/InlineText.tsx";
import { DIALLING_CODES } from "./DIALLING_CODES.ts";
import styles from "./phone.module.css";

export type PhoneFieldsProps = Omit<TextFieldProps, "label" | "value" | "onChange"> & {
  /** Stacks the two fields. */
  $isMobile: boolean;
  phoneNo: string;
  country: string;
  onTyped?: (phoneNo: string) => void;
  onCountryChosen?: (country: string) => void;
};

/** A country, and a number as it is written there. */
export function PhoneFields(props: PhoneFieldsProps) {
  // The width and style belong to the container around both fields, so they are kept from the text
  // field.
  const { $isMobile, phoneNo, country, onTyped, onCountryChosen, fixedWidth, style, ...field } = props;
  // Read from `props` without being taken out of `field`, because the select and the text field
  // both need them.
  const { optional, isDisabled, isInvalid, errorMessage } = props;
  const { t } = useTranslation();
  // Side by side, the select carries the one visible label and the optional mark, and the text
  // field is named by `aria-label`. Stacked, each has its own label. The select only turns
  // invalid; the message goes to the text field.
  return (
    <FieldContainer
      $fixedWidth={fixedWidth}
      $fullWidth={props.fullWidth}
      style={style}
      className={styles.phone}
    >
      <div className={clsx(styles.fields, $isMobile && styles.stacked)}>
        <Select
          searchable
          items={DIALLING_CODES}
          renderItem={drawCountry}
          label={$isMobile ? t("CountryCode") : t("PhoneNumber")}
          optional={!$isMobile && optional}
          popoverWidth={$isMobile ? undefined : 300}
          selectedKey={country}
          onSelectionChange={onCountryChosen}
          isDisabled={isDisabled}
          isInvalid={isInvalid || Boolean(errorMessage)}
        />
        <TextField
          {...field}
          fullWidth
          type="tel"
          inputMode="tel"
          label={$isMobile && t("PhoneNumber")}
          aria-label={$isMobile ? undefined : t("PhoneNumber")}
          placeholder={t("EnterPhoneNumber")}
          value={phoneNo}
          onChange={onTyped}
        />
      </div>
    </FieldContainer>
  );
}

/** Where there is no room for both, the name is cut and not the code. */
function drawCountry({ label }: { label: string }) {
  // "Malaysia +60" is cut at 9, into "Malaysia " and "+60". Each label needs a plus: without one,
  // the index of -1 would split off the last character.
  const codeStart = label.lastIndexOf("+");
  return (
    <>
      <InlineText $preset="pLarge" className={styles.country}>
        {label.slice(0, codeStart)}
      </InlineText>
      <InlineText $preset="pLarge" className={styles.code}>
        {label.slice(codeStart)}
      </InlineText>
    </>
  );
}
