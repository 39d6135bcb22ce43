/*
 * Holds fixed numbers that other code reads by name; SHOOTSKILLHIGHT alone is a float.
 */
namespace Qinglan;

static class IntConst
{
    public const int AUTO_FINDING_PATH_UI_ID = 3000004;
    public const int DEFAULT_ARMOR_ID = 10000;
    public const int BIANSHEN_TIME = 20;
    public const int MAXP = 100;
    public const int GUILDBONFIRE_LOOP_TIME = 10;
    public const float SHOOTSKILLHIGHT = 0.3f;
}
