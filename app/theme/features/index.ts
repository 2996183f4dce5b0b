import { assistant } from "./assistant";
import { attendance } from "./attendance";
import { benefits } from "./benefits";
import { bonus } from "./bonus";
import { cafeteria } from "./cafeteria";
import { documents } from "./documents";
import { ethics } from "./ethics";
import { expenses } from "./expenses";
import { home } from "./home";
import { news } from "./news";
import { officeplan } from "./officeplan";
import { patterns } from "./patterns";
import { people } from "./people";
import { requests } from "./requests";
import { rewards } from "./rewards";
import { rooms } from "./rooms";
import { samples } from "./samples";
import { shell } from "./shell";
import { shop } from "./shop";
import { shuttles } from "./shuttles";
import { signin } from "./signin";
import { surveys } from "./surveys";
import { tasks } from "./tasks";
import { widgets } from "./widgets";
import { workingplan } from "./workingplan";

/**
 * The classes of all pages but the first ones: a file for each feature, named as its folder. `patterns.ts`
 * has what several features wear, `widgets.ts` the looks of the controls themselves.
 *
 * Some 200 of these classes are worn by no page yet. They stay, since they are the company's design: a page
 * to come finds its looks under their names.
 */
export const features = {
  ...assistant,
  ...attendance,
  ...benefits,
  ...bonus,
  ...cafeteria,
  ...documents,
  ...ethics,
  ...expenses,
  ...home,
  ...news,
  ...officeplan,
  ...patterns,
  ...people,
  ...requests,
  ...rewards,
  ...rooms,
  ...samples,
  ...shell,
  ...shop,
  ...shuttles,
  ...signin,
  ...surveys,
  ...tasks,
  ...widgets,
  ...workingplan,
};
