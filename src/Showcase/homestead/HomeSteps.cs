using Realm;

namespace Showcase;

/// <summary>Items and steps that the samples and chapters of the homestead share.</summary>
static class HomeSteps
{
    public const uint FarmMap = 390000010, PlainRooms = 390000020, RedRooms = 390000030, SpringCourt = 390000040, AutumnCourt = 390000050;
    public const uint Gem1 = 3000701, Gem2 = 3000702, Gem3 = 3000703, Gem4 = 3000704, Hammer = 39000201, Rice = 39000202, RiceWine = 39000211;
    public const uint HerbSeed = 39000001, Herb = 6200001, Fir = 6200009, Bamboo = 39000101, Nanmu = 39000102, Cotton = 39000103;
    public const uint TeaTable = 31000001, Chair = 31000002, Bed = 31000003, Painting = 31000007, RedStyle = 31000032;

    public static HomeSteadManager Home => HomeSteadManager.Instance;

    /// <summary>A role with the smallest house and with this furniture in store.</summary>
    public static PreparedRole Owner(params uint[] furniture) => new(Level: 40, Items: [(Bamboo, 30), (Nanmu, 12), (Cotton, 4)], With: player =>
    {
        var house = player.Role.State<House>();
        house.Found(player.Server, 101);
        foreach (uint piece in furniture) house.Store(piece, 1);
    });

    public static Playing GoToFarm(this Playing game) =>
        game.TalkTo("田满仓").Answer("回我的田庄").Await(() => Playing.IsIn(FarmMap) && Home.FindFarmFiledById(12) is not null).Wait(1);

    public static Playing TapField(this Playing game, int field) => game.TapAtFoot(Home.FindFarmFiledById(field)!.Node);

    public static Playing TapAtFoot(this Playing game, Node figure)
    {
        var point = OnScreen(figure, 0.05f);
        game.Unlock();
        return game.Drag(point, point, 0.02f);
    }

    public static Playing GoHome(this Playing game) => game.TapFunction("HomeBtn").Tap("ui_NewHome/BackHomeBtn").AwaitMap(PlainRooms);
    public static Playing AwaitMap(this Playing game, uint map) => game.Await(() => Playing.IsIn(map)).Wait(1.5f);

    /// <summary>The figure of a piece of furniture, or null if the present map has none.</summary>
    public static NPC? Piece(uint furniture) => NPCManager.Instance.instanceNPCs.FindLast(
        npc => npc.npcID == ItemManager.GetInstance().FindJiaJuById(furniture)!.NPCid && npc._sceneNPC.Exists);

    /// <summary>Takes the piece in a cell of the furniture list. The piece appears where the player stands.</summary>
    public static Playing Preview(this Playing game, int kind, int cell) =>
        game.Tap($"HomeViewKinds/{kind}").Tap($"items/grid/{cell}").TapText("摆设").Wait(0.5f);

    public static Playing DragTo(this Playing game, uint furniture, int x, int z) =>
        game.Drag(OnScreen(Piece(furniture)!._sceneNPC!, 0.4f), Global.cameraMain!.ToScreen(PathGrid.Center(x, z)).AsVector2(), 0.8f).Wait(0.3f);

    static Vector2 OnScreen(Node figure, float height) => Global.camera!.ToScreen(figure.WorldPosition + new Vector3(0, height, 0)).AsVector2();
}
