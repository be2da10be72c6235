/*
 * Writes text in the small paragraph preset unless the props name another.
 */
import { Text, type TextProps } from "../../../design-system/typography/Text.tsx";

export const DateText = (props: TextProps) => <Text $preset="pSmall" {...props} />;
