/*
 * Draws one titled setting as a group of radio buttons, with an icon and a translated label per
 * option. The value is held by the caller: a choice goes out through onChange, and the new value
 * has to come back as a prop.
 */
import { useTranslation } from "react-i18next";
import { RadioGroup } from "../../choices/RadioGroup.tsx";
import type { IconName } from "../../icons/ICON_REGISTRY.ts";
import { Icon } from "../../icons/Icon.tsx";
import { Text } from "../../typography/Text.tsx";
import styles from "./settings.module.css";

export interface SettingChoiceProps<Value extends string> {
  title: string;
  options: readonly { value: Value; i18nLabel: string; iconName?: IconName }[];
  value: Value;
  onChange(value: Value): void;
}

export function SettingChoice<Value extends string>(props: SettingChoiceProps<Value>) {
  const { title, options, value, onChange } = props;
  const { t } = useTranslation();
  // The spread keeps the option's value, by which the group tells its items apart; render adds
  // what is seen.
  const items = options.map((option) => ({
    ...option,
    render: (
      <span className={styles.name}>
        <Icon iconName={option.iconName} size="small" />
        <Text>{t(option.i18nLabel)}</Text>
      </span>
    ),
  }));
  const choose = (chosen: string) => {
    // The group reports a plain string. Looking it up gives back the narrower Value type without a
    // cast, and a string that is no option is dropped.
    const option = options.find((candidate) => candidate.value === chosen);
    if (option) onChange(option.value);
  };
  return (
    <section className={styles.section}>
      <Text $preset="h5" role="heading" aria-level={3}>
        {title}
      </Text>
      <RadioGroup aria-label={title} value={value} onChange={choose} items={items} />
    </section>
  );
}
