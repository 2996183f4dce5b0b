/*
 * Defines all pages of the task area when imported: the shared ones by import, then those of each
 * source.
 */
import "./core/overviewPage";
import "./core/errorPages";
import "./core/searchPages";
import "./core/viewerPages";
import { pagesOfSource } from "./core/sourcePages";
import "./sources/tolvik/batchPages";
import { taskSources } from "./sources";
import { ownWays } from "./sources/ownWays";

for (const source of taskSources) pagesOfSource({ ...source, ...ownWays[source.name] });
