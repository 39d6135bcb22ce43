/*
 * Names the flags by which CityWarManager.FlagsDic records the holding guilds.
 */
namespace Qinglan;

enum FlagType { EFlagTypeMain, EFlagTypeVice0, EFlagTypeVice1 }
