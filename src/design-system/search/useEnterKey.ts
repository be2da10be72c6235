/*
 * Gives keyboard handlers that call a function on Enter, unless they are disabled.
 */
import { useKeyboard } from "react-aria/useKeyboard";

interface EnterKeyOptions {
  onEnterPress: () => void;
  isDisabled?: boolean;
}

export const useEnterKey = ({ onEnterPress, isDisabled }: EnterKeyOptions) =>
  useKeyboard({ isDisabled, shortcuts: { Enter: () => onEnterPress() } });
