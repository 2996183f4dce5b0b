import { apps } from "./apps";
import { assistant } from "./assistant";
import { cafeteria } from "./cafeteria";
import { controls } from "./controls";
import { documents } from "./documents";
import { inbox } from "./inbox";
import { leave } from "./leave";
import { money } from "./money";
import { news } from "./news";
import { overview } from "./overview";
import { people } from "./people";
import { planning } from "./planning";
import { profile } from "./profile";
import { shifts } from "./shifts";
import { shuttle } from "./shuttle";
import { spare } from "./spare";
import { startup } from "./startup";
import { tasks } from "./tasks";
import { typography } from "./typography";

/** The classes of all pages outside the shell. */
export const features = {
  ...apps,
  ...assistant,
  ...cafeteria,
  ...controls,
  ...documents,
  ...inbox,
  ...leave,
  ...money,
  ...news,
  ...overview,
  ...people,
  ...planning,
  ...profile,
  ...shifts,
  ...shuttle,
  ...spare,
  ...startup,
  ...tasks,
  ...typography,
};
