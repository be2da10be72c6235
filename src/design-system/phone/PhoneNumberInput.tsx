import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { PartNotLoaded } from "../loader/PartNotLoaded.tsx";
import { DEFAULT_PHONE_REGION } from "./DEFAULT_PHONE_REGION.ts";
import { PhoneFields, type PhoneFieldsProps } from "./PhoneFields.tsx";
import { isUnreadablePhoneNo } from "./phoneRule.ts";
import { type PhoneNumbers, usePhoneNumbers } from "./usePhoneNumbers.ts";
import { useTypedPhoneNumber } from "./useTypedPhoneNumber.ts";

type PassedOn = Omit<PhoneFieldsProps, "$isMobile" | "phoneNo" | "country" | "onTyped" | "onCountryChosen">;

export type PhoneNumberInputProps = PassedOn & {
  /** The international form, such as "+60123456789". */
  value?: string | null | undefined;
  /**
   * Called with the international form, with null when the number was taken out, and with what `isUnreadablePhoneNo`
   * knows while the text is no complete number. The owner holds that, and does not save.
   */
  onChange?: ((value: string | null) => void) | undefined;
  /** The number can be replaced, but not taken out. */
  isKept?: boolean | undefined;
  /** The region to start with where the value names none, in place of the branch's. */
  defaultCountryCode?: string | undefined;
  /** Not shown: the fields have labels of their own. */
  label?: unknown;
  $isMobile?: boolean | undefined;
};

export function PhoneNumberInput({ label, $isMobile, ...props }: PhoneNumberInputProps) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { phoneNumbers, hasFailed, retry } = usePhoneNumbers();
  const { business } = useAppContext();
  const branch = useAppStore((state) => state.currBranch);
  // Most people who give their number are from where the branch is.
  const defaultCountryCode =
    props.defaultCountryCode || branch?.countryCode || business?.country || DEFAULT_PHONE_REGION;
  const field = { ...props, defaultCountryCode, $isMobile: $isMobile ?? isSmallScreen };
  if (phoneNumbers) return <TypedNumber {...field} phoneNumbers={phoneNumbers} />;
  return (
    <div>
      <PhoneFields
        {...field}
        isDisabled
        phoneNo={isUnreadablePhoneNo(props.value) ? "" : (props.value ?? "")}
        country={defaultCountryCode}
      />
      {hasFailed && <PartNotLoaded retry={retry} />}
    </div>
  );
}

type TypedNumberProps = PhoneNumberInputProps & {
  $isMobile: boolean;
  defaultCountryCode: string;
  phoneNumbers: PhoneNumbers;
};

function TypedNumber({ phoneNumbers, ...props }: TypedNumberProps) {
  const { value, onChange, isKept = false, defaultCountryCode, ...field } = props;
  const { t } = useTranslation();
  const owner = { value, onChange, isKept, defaultCountryCode };
  const { typed, change, leave, isUnreadable } = useTypedPhoneNumber(owner, phoneNumbers);
  return (
    <PhoneFields
      {...field}
      {...typed}
      onTyped={(phoneNo) => change({ phoneNo })}
      onCountryChosen={(country) => change({ country })}
      onBlur={(event) => {
        leave();
        field.onBlur?.(event);
      }}
      errorMessage={field.errorMessage ?? (isUnreadable && t("NotAPhoneNumber"))}
    />
  );
}
