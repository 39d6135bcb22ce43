/*
 * Holds the menu value that makes the side panel close its menu.
 */
namespace Qinglan;

enum downList { downList_close = 2 }
