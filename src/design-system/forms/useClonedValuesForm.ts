import { useForm } from "react-hook-form";

/**
 * The form for records of a store or a cache, which nobody may change: it edits copies of whatever it is given, then
 * and later. The library makes them; the test beside this holds it to that.
 */
export const useClonedValuesForm = useForm;
