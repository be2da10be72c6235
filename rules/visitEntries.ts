// How a customer and a service stand on a visit.
import { CATALOGUE_TYPE } from "../contracts/catalogue.ts";
import type { BookingCartItem, BookingCustomer } from "../contracts/records/Booking.ts";
import type { CatalogueVariant } from "../contracts/records/CatalogueItem.ts";
import type { Customer } from "../contracts/records/Customer.ts";
import type { Service } from "../contracts/records/Service.ts";

export const toGuest = (customer: Customer): BookingCustomer => ({
  customerId: customer.customerId,
  name: customer.customerName,
  email: customer.customerEmail,
  phoneNo: customer.customerPhoneNo ?? undefined,
  birthday: customer.birthday,
  birthdayMonthDay: customer.birthdayMonthDay,
});

export const toCartItem = (service: Service, variant?: CatalogueVariant): BookingCartItem => ({
  id: service.serviceId,
  label: service.name,
  price: variant?.price ?? service.price,
  duration: service.duration,
  type: CATALOGUE_TYPE.SERVICE,
  slotCount: service.slotsPerBooking,
  colorCode: service.colorCode,
  quantity: 1,
  variantId: variant?.id,
  variantName: variant?.name,
});
