namespace Qinglan;

// Members that only scripts use or set, except the count of right answers in the quiz.
sealed partial class Global
{
    public static int refreshSkillCardMoney = 10, petConsaleId = 68;
    public static uint CUTSCENEMAP = 100000050, rightNumber;
    public static float rolehigh = 6, autoFightDelayTime = 0.2f;
    public static Vector3 m_bianShenScale = new(1.2f);
    public static float m_BianShenHigh = 1.5f, m_DisBianShenHigh = 1.3f;
    public static float m_fCamDistCityH = 3.5f, m_fCamDistCityV = 5.5f;
    public static bool m_touchCamearRotate, isLock, isDrag, isTrue;
    public static eFightLevel LastSelectFightLevel;
    public static Color gray = new(0, 0, 0, 0.9f);
    public static Dictionary<Node, Vector3> initAgain = [];
}
