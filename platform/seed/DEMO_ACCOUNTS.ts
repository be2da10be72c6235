// Who can sign in to the demo: printed by `npm start`, named in the README, used by tools and journeys.
const PASSWORD = "Salon-Demo-1";

export const DEMO_ACCOUNTS = [
  {
    role: "owner",
    email: "aisyah@orvella.example",
    password: PASSWORD,
    description: "Owner of Seri Melati: everything in all three branches",
  },
  {
    role: "branchAdmin",
    email: "weiling@orvella.example",
    password: PASSWORD,
    description: "Runs the Bangsar branch and cuts hair there",
  },
  {
    role: "cashier",
    email: "priya@orvella.example",
    password: PASSWORD,
    description: "Rings up sales in Bangsar and sees all payments",
  },
  {
    role: "stylist",
    email: "hafiz@orvella.example",
    password: PASSWORD,
    description: "Works in Bangsar; sees only the bookings and payments that are his own",
  },
  {
    role: "receptionist",
    email: "jiahui@orvella.example",
    password: PASSWORD,
    description: "Books for everybody, without seeing customers' phone numbers and e-mails",
  },
  {
    role: "closer",
    email: "nadia@orvella.example",
    password: PASSWORD,
    description: "Counts the till of Bangsar at closing time, and sees only the day's report",
  },
  {
    role: "staff",
    email: "farah@orvella.example",
    password: PASSWORD,
    description: "Works for Orvella itself and may look into every business",
  },
  {
    role: "newcomer",
    email: "newcomer@orvella.example",
    password: PASSWORD,
    description: "Has signed up and belongs to no business yet",
  },
] as const;

export type DemoRole = (typeof DEMO_ACCOUNTS)[number]["role"];

/** Owns the large business that measurements run in; it exists only where that was asked for. */
export const BUSY_ACCOUNT = {
  email: "busy@orvella.example",
  password: PASSWORD,
  description: "Owner of a business with 20,000 customers and 50,000 payments",
} as const;
