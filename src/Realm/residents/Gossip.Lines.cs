namespace Realm;

// What residents say. Their advice about the game is true.
sealed partial class Gossip
{
    /// <summary>Stands in a line for the name of the player who is spoken to.</summary>
    const string You = "{you}";
    /// <summary>Stands in a line for the link to the speaker's pet.</summary>
    const string Pet = "{pet}";

    static readonly string[] greetings =
        ["{you}，幸会幸会！", "{you}也来啦？一路顺风！", "这位是{you}吧？久仰久仰。", "{you}，吃了吗？", "你好啊，{you}！", "{you}，这名字起得好。"];
    static readonly string[] cheers = ["{you}好身手！", "这都打得过？{you}威武！", "我记住你了，{you}！"];

    static readonly string[] hunting =
        ["这妖怪皮真厚！", "再打两只就升级了！", "刚才那一下好疼……", "看招！", "差点就倒下了，幸好带了药", "别跑，再吃我一招！", "手都打酸了"];

    static readonly string[] idle =
        ["歇一会儿，血自己就回来了", "名字发红的怪先别惹", "地上亮起红圈就快跑开！", "今天天气真不错", "攒钱换把好兵器……", "点右上角的小地图能看全图"];

    /// <summary>Short talks: a resident's question and, after "|", the answer of another resident.</summary>
    static readonly string[] talks =
    [
        "狼王在哪儿啊？|落英原东南角，过了下面那座桥", "几级能去苍梧林？|七级能进，十级正好，从落英原往西走", "铁匠在哪？|城里，广场东边",
        "晶石窟怎么走？|苍梧林西北角，十五级再去", "你这身衣服真好看！|哈哈，攒了好久呢", "菇王打得过吗？|五六级再去，躲开它的横扫",
        "又没药了……|打怪会掉的，捡就是了",
    ];

    static readonly string[] calls =
    [
        "有人一起去打狼王断牙吗？", "收兔绒，价格好说", "守陵白虎出来了没有？", "初来乍到，谁带我一程？", "晶石窟的岩主太狠了，二十级以下别去",
        "青岚的桃花开得真好，都来看啊", "刚升级，纪念一下！", "织梦蛛母又把我咬回城了……", "谁见过护晶灵虎？听说在晶石窟东北角",
        "背包又满了，回城卖一趟", "半钩老爷子钓上鱼没有？", "丹枫岭的茶不要钱，渴了就去", "碧篁溪的瀑布真大，说话都得喊", "雷大锤的手艺没得说！",
        "寒酥原冷死了，谁借我件袄子？", "鸣沙墟的仙人掌会动，吓我一跳", "食铁兽又在啃锅了，隔着竹林都听得见", "今天的日课做完了，腿都软了",
        "花四娘的桂花酿还有吗？", "苍梧林里别跟着灯笼走，我绕了半天",
    ];

    static readonly string[] petCalls =
    [
        "看看我家的{pet}，养得怎么样？", "{pet}今天又长个儿了！", "我家{pet}就爱抢着打头阵，拦都拦不住", "有人也养{pet}吗？喂什么长得快？",
        "都说{pet}不好养，我看挺乖的",
    ];

    /// <summary>Lines about a single map, by the number under which clients know the map.</summary>
    static readonly Dictionary<uint, string[]> local = new()
    {
        [100] = ["出南门就是落英原", "城里不许动武，放心逛", "寺里的钟声真好听", "东门外是试剑台"],
        [101] = ["新手先打路东的兔子", "兔子打腻了，就去西边打蘑菇", "过了河有狐狸，四级正合适", "南边营地外有野猪和山贼"],
        [102] = ["这林子阴森森的", "东北角的废墟里有白虎，小心", "山贼头目在西南的营地里", "蜘蛛在林子南边，十级就能打"],
        [201] = ["这里的晶石会发光呢", "岩主在洞的最深处", "蝙蝠最弱，先拿它们练手"],
        [301] = ["台上无恩怨，只有高下", "石傀二十一级，正好试剑", "守擂铁卫会冲人，别站它正面"],
    };
}
