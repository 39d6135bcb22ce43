/*
 * Plays the ways in which the player looks at others: through the menu of a selected player,
 * through a name in the chat, and through the castellan's statue. Meet lets a guest join and waits
 * until the client knows her, and OpenMenu selects that guest and opens her menu. The chapters set
 * up or change the guest on the realm and then check what the client shows of her. The castellan's
 * chapter needs no guest.
 */
using Qinglan;
using Realm;

namespace Showcase;

static class InspectionShowcase
{
    /// <summary>
    /// Meet gives this name to the guest, and the chapters find her by it on the realm, in the chat
    /// and among the friends. It must stay a constant, as the pattern for the whispers matches
    /// against it.
    /// </summary>
    const string Name = "柳如烟";

    [Sample(UiNameConst.ui_otherPlayerInfo)]
    static void Player(Playing game) => OpenMenu(game.Enter(new(Level: 40))).Tap("Btns/playerInfo");

    [Sample(UiNameConst.ui_petInfo)]
    static void Pet(Playing game) => game.Open(UiNameConst.ui_otherPlayerInfo).Tap("btn/pet");

    [Sample(UiNameConst.ui_skillInfo)]
    static void Skills(Playing game) => game.Open(UiNameConst.ui_otherPlayerInfo).Tap("btn/skill");

    [Chapter]
    static void LookingAtAPlayer(Playing game)
    {
        OpenMenu(game.Enter(new(Level: 40))).Picture("opens the menu about a stranger");
        var other = game.Server.Roles.Find(Name)!;
        // Set before the window is opened, which must then read 通脉61级. The window of skills later
        // shows the same 61.
        other.State<InnerArtsState>().Arts[0] = 61;
        // Data of a ranked player whom the player has looked at before. The windows of pets and skills must not show it again.
        RankManager.Instance.RoleInfoShowData[RankManager._roleId = uint.MaxValue] = new();
        var gem = game.Server.Rows<GemRow>().First();
        other.State<GemSockets>()[Outfits.PlaceOf(EquipmentRules.RolePlaces, eEquipPart.eGreatSword), 0] = new((uint)gem.Id);
        var outfit = other.State<Outfits>();
        ushort blade = Outfits.PlaceOf(EquipmentRules.RolePlaces, eEquipPart.eGreatSword);
        outfit[blade] = PreparedOutfit.Grown(game.Server, outfit[blade]!.Item);
        // The power is asked for only now, after the arts, the gem and the grown blade have been
        // set, so the window must show the power that the realm has with them.
        game.Tap("Btns/playerInfo").Read("通脉61级").Read($"{other.Power}").Picture("looks at her");
        game.Check(game.TextOf("info6/wingLevel") == WingManager.Instance.WingHash[other.State<WingState>().WingId()].wingName);
        game.Tap("equipList/5/equipIcon").Read(Realm.Item.Of(game.Server, (uint)gem.Id)!.Name).Read("12.5%");
        game.Picture("reads about her weapon").Press(Key.Escape).Tap("btn/pet").Picture("looks at her pet").Tap("btnNormal");
        game.Wait(0.5f).Gone(UiNameConst.ui_otherPlayerInfo).Check(PetManager.Instance.SelectPetData is null);

        game.Tap("otherPlayerInfo/target").Tap("Btns/playerInfo").Tap("btn/skill").Read("61").Tap("Tree_one/grid/1/normal");
        game.Read("主动技能").Picture("reads about a skill").Tap("closer").Tap("btnNormal");
        game.Tap("otherPlayerInfo/target").Tap("Btns/playerChat").Read("不要轻信陌生人");
        // The pattern holds only for a list of exactly one whisper, whose receiver is the guest.
        game.Type("Send/Input", "幸会").Tap("Button_Send").Await(() => TalkManager.Instance.WhisperContents is [{ Receiver: Name }]);
    }

    /// <summary>The panel of the selected player is hidden only while the buttons at the upper right are unfolded.</summary>
    [Chapter]
    static void WatchingAPlayerRise(Playing game)
    {
        const string Level = "otherPlayerInfo/levelLabel", Fold = "top_right/showFunc";
        var other = Meet(game.Enter(new(Level: 40)));
        game.Me.FightPropert!.SetLockedEnemy(PlayerManager.Instance.getPlayerOther((int)other.Id));
        game.Wait(0.5f).Check(game.TextOf(Level) == "45");
        // The level is changed on the realm alone. The panel must go from 45 to 46 without her
        // being selected again.
        PreparedRole.RaiseLevel(other.OnRealm, 46);
        game.Await(() => game.TextOf(Level) == "46").Tap(Fold).Wait(1).See(Level);
        game.Tap(Fold).Wait(1).Gone(Level).Tap(Fold).Wait(1).See(Level);
    }

    [Chapter]
    static void TappingANameInTheChat(Playing game)
    {
        const string Whisper = "playerCheck/Btns/playerChat";
        var other = Meet(game.Enter(new(Level: 11)));
        other.OnRealm.Say(ChatChannel.World, "有人一起吗");
        // Below level 12 the player can't whisper. The refused tap must not prepare a whisper, whose text would then go to everybody.
        game.Press(Key.Enter).Tap("item1/top/headBg/icon").Tap(Whisper).Read("12级开放此功能").Confirm().Tap("playerCheck_mask").RiseTo(20);
        game.TapText(Name).Picture("taps a speaker's name").Tap("senderMenu/addFriend").Read("好友申请已发送");
        // The guest has no window to answer in, so the chapter sends her consent itself.
        other.Send(new GCAskAddFriend(GCAskAddFriend.FriendSendType.Ok, (int)game.OnRealm.Role.Id));
        game.Await(() => FriendManager.Instance.CheckIsMyFriend(Name)).Wait(5);
        game.TapText(Name).Tap("senderMenu/deleteFriend").Tap("Button_Delete_Agree").Read("已删除好友");
        game.TapText(Name).See("senderMenu");
        // She leaves while the menu is open, so its whisper button is still there to tap and must
        // be refused. A new tap on her name then leads to the buttons of playerCheck instead.
        other.Leave();
        game.Wait(1).Tap("senderMenu/playerChat").Read("距离过远或已下线").Confirm();
        game.TapText(Name).Picture("taps the name of one who is away").Tap(Whisper).Read("不要轻信陌生人");
    }

    [Chapter]
    static void LookingAtTheCastellan(Playing game)
    {
        game.Enter(new(Level: 45)).GoToStatue().Tap("ui_kingWorship/Bg").See(UiNameConst.ui_otherPlayerInfo);
        game.Check(game.TextOf("topInfo/playerName") == CityWarManager.Instance.CurCastellanVo.name).Picture("looks at the castellan");
        game.Tap("close_role").Gone(UiNameConst.ui_otherPlayerInfo).See(CityWarAdoreView.Window);
    }

    static Guest Meet(Playing game)
    {
        var other = game.Join(new(Name: Name, Level: 45, Career: 3, Sex: 0, Rich: true));
        // The callers look her up with getPlayerOther to select her, which works only once the
        // client knows her.
        game.Await(() => PlayerManager.Instance.getPlayerOther((int)other.Id) is not null);
        return other;
    }

    static Playing OpenMenu(Playing game)
    {
        var other = Meet(game);
        game.Me.FightPropert!.SetLockedEnemy(PlayerManager.Instance.getPlayerOther((int)other.Id));
        return game.Tap("otherPlayerInfo/target");
    }
}
