/*
 * Carries out what a clicked chat link asks for. GetURLLink splits the link, picks the action by
 * the number in its first field and passes the remaining fields to a helper. The helpers check the
 * player's own state first and then show a message, open the tips or send a request.
 */
using System.Numerics;

namespace Qinglan;

// Handles clicks on links. Other players can write links, so a field that is not a number counts as 0. For 0 no request is sent, except for an
// escort's call for help, which the server then refuses.
partial class TalkManager
{
    const int FewestEquipmentFields = 13, MostEquipmentFields = 40;

    /// <param name="url">The kind of link and then its fields, separated by underscores.</param>
    public TalkFunctionType GetURLLink(string url)
    {
        // A link needs at least two fields; the second may be empty and is then read as 0.
        if (url.Split('_') is not [var kind, var id, ..] fields) return TalkFunctionType.None;
        var type = (TalkFunctionType)Number<int>(kind);
        switch (type)
        {
            case TalkFunctionType.Team when Number<int>(id) is not 0 and var role: ApplyToTeam(role); break;
            case TalkFunctionType.Task when Number<uint>(id) is not 0 and var task: Gate.Send(MsgConstant.MSG_TALK_SHOW_TASK_HELP, task); break;
            // No test for 0 here or for Guild: the helpers first explain why the player cannot
            // follow the link, and test the number only before sending.
            case TalkFunctionType.Lua: Perform(Number<uint>(id)); break;
            case TalkFunctionType.Item when Number<uint>(id) is not 0 and var item: ShowItem(item, fields); break;
            case TalkFunctionType.Guild: JoinGuild(Number<uint>(id)); break;
            case TalkFunctionType.Pet when Number<ulong>(id) is not 0 and var pet: PetManager.Instance.SendAskLinkPetInfoMsg(pet); break;
            case TalkFunctionType.Convoy: HelpEscort(fields); break;
        }
        return type;
    }

    /// <summary>
    /// A number out of range also gives 0, for example -5 or 5000000000 for a uint.
    /// </summary>
    public static T Number<T>(string field) where T : struct, INumber<T> => T.TryParse(field, null, out var number) ? number : T.Zero;

    static void ApplyToTeam(int role)
    {
        if (role == Me!.GetInstanceID()) ViewHelper.DisplayMessage("不能响应自己的组队信息！");
        else if (Me.teamID != 0) ViewHelper.DisplayMessage("你已经有队伍了，无法申请！");
        else TeamManager.Instance.applyTeam((uint)role, 0, 0, 0);
    }

    static void Perform(uint action)
    {
        if (Me!.getServerMapID() == MapIds.CoupleInstance) ViewHelper.DisplayMessage("你已经在该场景！");
        else if (!Global.InMapType(MapCate.City, MapCate.Field)) ViewHelper.DisplayMessage("当前地图无法进入该场景！");
        else if (action != 0) LuaAction.sendAction(action, 0, 0);
    }

    static void ShowItem(uint item, string[] fields)
    {
        var tips = TipsManager.Instance;
        var info = new ItemInfo(item, 0, 0, 0);
        // An unknown item ends here, before the shared state of the tips is changed.
        if (info.Item.id == 0) return;
        tips._talkSend = true;
        tips.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
        bool isPiece = info.Item.itemType is eItemType.eEquip or eItemType.ePetEquip;
        // The fields 0 to 8 are read from the front and four more from the end. With 13 fields,
        // fields[^4] is fields[9], so a shorter link would have the two groups overlap.
        if (!isPiece || fields.Length is < FewestEquipmentFields or > MostEquipmentFields)
        {
            tips.ShowOtherPlayerUrlInfo(info);
            return;
        }
        // Details of equipment need one of these flags, which is used up by the click; without
        // either, nothing opens.
        if (tips._hitOtherEquip) tips._hitOtherEquip = false;
        else if (tips._hitSelfEquip) tips._hitSelfEquip = false;
        else return;
        // Missing entries become 0 and surplus ones are ignored, so the array has the length
        // EquipmentStruct.Moons.
        string[] moons = fields[8].Split(',');
        tips.ShowOtherPlayerUrlInfo(info, item, Number<uint>(fields[2]), Number<int>(fields[3]), fields[4], Number<int>(fields[5]),
            Number<int>(fields[6]), [.. Enumerable.Range(0, EquipmentStruct.Moons).Select(i => i < moons.Length ? Number<int>(moons[i]) : 0)],
            fields[7].Split('|'), Number<ushort>(fields[^4]), Number<byte>(fields[^3]), Number<byte>(fields[^2]), Number<ushort>(fields[^1]));
    }

    static void JoinGuild(uint guild)
    {
        if (Me!.getGuildID() != 0) ViewHelper.DisplayMessage("您已加入公会");
        else if (guild != 0) new GCAskJionGuild(guild).Send();
    }

    static void HelpEscort(string[] fields)
    {
        // A cell like (12,34) gives x = 12 and z = 34. A link of any other shape is ignored
        // silently, as is the player's own call.
        if (fields is not [_, var map, var cell, var role, ..] || cell.Trim('(', ')').Split(',') is not [var x, var z]) return;
        if (Number<int>(role) != Me!.GetInstanceID())
            new GCConvoyHelp(Number<uint>(role), Number<uint>(map), Number<int>(x), Number<int>(z)).Send();
    }
}
