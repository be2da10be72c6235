/** The caller owns the open state. Every dialog of a booking begins anew each time it opens. */
export interface BookingDialogProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}
