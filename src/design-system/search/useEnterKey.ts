import { useKeyboard } from "react-aria/useKeyboard";

interface EnterKeyOptions {
  onEnterPress: () => void;
  isDisabled?: boolean;
}

/** Leaves the Enter alone with which somebody finishes a Chinese word. */
export const useEnterKey = ({ onEnterPress, isDisabled }: EnterKeyOptions) =>
  useKeyboard({ isDisabled, shortcuts: { Enter: () => onEnterPress() } });
