/*
 * Writes large, subtle text; props can replace either default.
 */
import { Text, type TextProps } from "../../../design-system/typography/Text.tsx";

export const TimeText = (props: TextProps) => <Text $preset="pLarge" $colorTheme="subtle" {...props} />;
