// The cards of a branch's details page.
import { useTranslation } from "react-i18next";
import { getBookingSettingsPath } from "../../../core/addresses/branchSettingsLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ToggleRow } from "../../../design-system/choices/ToggleRow.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { PictureCard } from "../../../design-system/forms/PictureCard.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { DEFAULT_PHONE_REGION } from "../../../design-system/phone/DEFAULT_PHONE_REGION.ts";
import { DIALLING_CODES } from "../../../design-system/phone/DIALLING_CODES.ts";
import { FormPhoneNumberField } from "../../../design-system/phone/FormPhoneNumberField.tsx";
import type { BranchDetails } from "../../records/branchDetails.ts";
import { LinkedCardHeader } from "../../widgets/LinkedCardHeader.tsx";
import { WeeklyHoursField } from "../../widgets/WeeklyHoursField.tsx";

/**
 * The picture has two form fields: imageUrl for its stored address and branchImage for a newly
 * picked file. The details page lists the same pair for its upload, so renaming one here means
 * renaming it there. The country code select draws on the list of dialling codes and may be left
 * empty.
 */
export function BranchGeneralCard() {
  const { t } = useTranslation();
  // The business's country, or the default region if it is missing or empty. It merely picks the
  // placeholder of the country code select and isn't written to the form, so a branch without a
  // code of its own stays without one. If the list has no entry for it, there is no placeholder.
  const country = useAppContext().business?.country || DEFAULT_PHONE_REGION;
  return (
    <PictureCard
      header={t("General")}
      label={t("AddBranchStoreFrontImage")}
      description={t("BranchImageSizeRestriction")}
      name="imageUrl"
      pickedName="branchImage"
    >
      <FormTextField
        name="name"
        isRequired
        label={t("BranchName")}
        description={t("BranchNameDesc")}
        placeholder="Mont Kiara"
      />
      <FormTextField
        name="website"
        optional
        label={t("Website")}
        placeholder="https://www.thefabsalon.example"
      />
      <FormSelect
        name="countryCode"
        optional
        searchable
        items={DIALLING_CODES}
        label={t("CountryCode")}
        placeholder={DIALLING_CODES.find(({ value }) => value === country)?.label}
      />
    </PictureCard>
  );
}

/**
 * Every input binds to a nested path under contacts, with the postal address one level deeper in
 * contacts.address. The map link, addressUrl, lies beside the address and not in it. The card has
 * no props or state: values, errors and saving belong to the form around it.
 */
export function BranchContactCard() {
  const { t } = useTranslation();
  return (
    <Card header={t("BranchContactInformation")}>
      <Stack>
        <FormPhoneNumberField name="contacts.phoneNo" />
        <FormTextField name="contacts.address.address1" label={t("Address")} placeholder="2 Jalan Kiara" />
        <FormTextField
          name="contacts.address.address2"
          optional
          label={t("UnitSuiteEtc")}
          placeholder="G-12"
        />
        <ColumnLayout columns={2}>
          <FormTextField name="contacts.address.city" label={t("City")} placeholder="Kuala Lumpur" />
          <FormTextField name="contacts.address.postalCode" label={t("Postcode")} placeholder="50480" />
        </ColumnLayout>
        <ColumnLayout columns={2}>
          <FormTextField
            name="contacts.address.province"
            label={t("State")}
            placeholder="Wilayah Persekutuan"
          />
          <FormTextField name="contacts.address.country" label={t("Country")} placeholder="Malaysia" />
        </ColumnLayout>
        <FormTextField
          name="contacts.addressUrl"
          optional
          label={t("NavigationLink")}
          placeholder="https://"
        />
      </Stack>
    </Card>
  );
}

/** A new branch has no booking settings yet: the link leads to those of the shell's branch. */
export function BranchOpeningHoursCard({ branchId }: { branchId: string }) {
  const { t } = useTranslation();
  // Selects just the id, so the card renders again when the shell moves to another branch but not
  // for other changes in the store.
  const currentId = useAppStore((state) => state.currBranch?.branchId);
  // The || passes over an empty id as well as a missing one: with branchId "" and a current branch
  // "b1", the second link leads to the booking settings of "b1". A branch id that is given wins,
  // even if the shell stands on another branch.
  const links = { 1: ROUTES.SETTINGS_MINIPROGRAM, 2: getBookingSettingsPath(branchId || currentId) };
  return (
    <Card
      header={
        <LinkedCardHeader title={t("OpeningHours")} i18nDescription="OpeningHoursDescription" links={links} />
      }
    >
      <WeeklyHoursField name="weeklyOpeningHours" label={t("OpeningHours")} />
    </Card>
  );
}

/**
 * Binds a toggle to hideFromOnline. The sense is negative: switched on, it stores true and the
 * branch is hidden, so the label speaks of not being visible.
 */
export function BranchAdditionalSettingsCard() {
  const { t } = useTranslation();
  // A branch that has never had the option set gives undefined, which is shown as off; nothing is
  // written to the form until somebody uses the toggle.
  const { value, onChange, isDisabled } = useField<BranchDetails, "hideFromOnline">("hideFromOnline");
  return (
    <Card header={t("AdditionalSettings")}>
      <ToggleRow
        label={t("BranchNotVisibleOnline")}
        description={t("BranchNotVisibleOnlineDesc")}
        isSelected={value ?? false}
        isDisabled={isDisabled}
        onChange={onChange}
      />
    </Card>
  );
}
