/*
 * Runs short Lua chunks in a started game and compares what they return with expected text.
 * `table` groups the chunks by the window they need, and each group gets its own game, in which
 * the Lua helpers are loaded before the first chunk. `Written` turns each result into text, the
 * texts are joined by commas, and the expected text is matched as a pattern. Mismatches are
 * collected over all groups and reported together at the end. Chunks of one group share the game
 * and its Lua state, so what one leaves behind is seen by the next.
 */
using Showcase;

namespace Client.Tests;

/// <summary>Tests the operations that only scripts call: each must do in the real game what its name says.</summary>
public class OfferedOperationsTests
{
    /// <summary>
    /// `told` drops the first value that the hook receives, which is the object for an instance
    /// method, and keeps the rest of the last call; the method itself does nothing meanwhile.
    /// `content` reads the id as a little-endian number from bytes 7 and 8, and the body from byte
    /// 13, so the header has 12 bytes. That is why `C2S_901` with three 4-byte values has a length
    /// of 24. The body is written as decimal bytes: -2 becomes `254 255 255 255`. The parentheses
    /// around the `gsub` chain drop its count of replacements, which would otherwise be a third
    /// result.
    /// </summary>
    const string Helpers = """
        -- Calls, and gives what the game's method was told meanwhile, in place of what it does.
        function told(class, method, call)
            local heard = {}
            hook(class, method, function(_, ...) heard = { ... } end)
            call()
            hook(class, method)
            return table.unpack(heard)
        end
        -- The id and the bytes of the request that the call sends.
        function sent(call)
            return content(told(game.NetBase, 'Send', call))
        end
        function content(frame)
            return string.unpack('<I2', frame, 7), (frame:sub(13):gsub('.', function(c) return c:byte() .. ' ' end):gsub(' $', ''))
        end
        function view(class, window)
            return game.UIManager.Instance:getUIFromMemory(window):All(class, true)[0]
        end
        me = game.CharacterPlayer.sPlayerMe
        """;

    /// <summary>The cases by the window that must be open. Each one has a call and its results, separated by commas.</summary>
    static readonly (string? Window, (string Call, string Expected)[] Calls)[] table =
    [
        (null,
        [
            // The world and its objects.
            ("""
                hook(game.Global, 'inCityMap', function() return true end)
                game.MainLogic.sMainLogic:initPlayerPos()
                hook(game.Global, 'inCityMap')
                return game.Global.firstPreload
                """, "false"),
            ("local n = game.Node('a') return game.ExtensionCompent.AddComponent(game.Label, n) == game.ObjectUtils.AS(game.Label, n)", "true"),
            ("return game.SpawnManager.Instantiate(game.Node('a', game.Node('b'))).Name", "a(Clone)"),
            ("""
                local from, to = game.Node('a'):Add(game.Label), game.Node('b'):Add(game.Label)
                from.Text, from.Depth = 'x', 7
                game.ObjectUtils.CopyComponent(from, to, { 'Text' })
                return to.Text, to.Depth
                """, "x,0"),
            ("return game.ObjectUtils.LoadAtlas('UI/Promote/YuanAnimationAlt') ~= nil", "true"),
            ("""
                local green, points = game.Color(0, 1, 0), { game.Vector3(0, 4, 0), game.Vector3(1, 4, 0), game.Vector3(1, 5, 1) }
                local function drawn(draw, ...)
                    draw(...)
                    local lines = game.ObjectUtils.FindObjectByName(nil, 'lines')
                    local count = #lines:All(game.Quad)
                    lines:Destroy()
                    return count
                end
                return drawn(game.GraphicsUtil.PostDrawLine, points[1], points[2], green), drawn(game.GraphicsUtil.PostDrawLine, points, green),
                    drawn(game.GraphicsUtil.PostDrawDiamondGrid, 3, 2, green), drawn(game.GraphicsUtil.PostDrawRectangleGrid, points, {}, 3, 2, green)
                """, "1,2,7,3"),
            ("""
                local item = game.Node('a'):Add(game.PoolItemTime)
                item:Destroy()
                local free = item.destoryStatus
                return free, item:Active().Name, item.destoryStatus
                """, "true,a,false"),
            ("return game.BATTLE_MODE.BM_GUILD == game.BATTLE_MODE.BM_UNION", "true"),
            ("return game.BossManager.Instance.MapData.id == me:GetProperty():getServerMapID()", "true"),
            ("return told(game.UIManager, 'closeWindow', function() game.BossManager.Instance:CloseBossWinUI() end)", "ui_boss_win,*"),
            ("""
                local award = game.GuildWarAwardVo()
                award.Type = 1
                return told(game.CameraManager, 'ShowResult', function() game.GuildWarResultView.DisplayEffect(award) end)
                """, "true,13.0"),

            ("""
                local template = game.BundleMemManager.Instance:getTemplateByName('UI/Prefab/HeadBoard/head_board')
                local names, marks = game.Pool('names', game.Node('a')), game.Pool('marks', game.Node('b'))
                game.MainLogic.CreateTemplateUIPool(names, template)
                game.MainLogic.CreateTemplateMapEffectPool(marks, template)
                return names:Has('head_board'), marks:Has('head_board')
                """, "true,true"),
            ("""
                local player, events = me.Node:All(game.ClipPlayer, true)[0], game.AnimationEventData()
                local clip = player:get_Item(player.Names[0])
                events:add(clip)
                return clip.Name == player.Names[0], events:BIsAdd(clip.Name)
                """, "true,true"),
            ("local colors = game.FashionColorVo return colors.ColorToRGB(colors.RGBToColor(255, 7, 9, 0))", "255,7,9"),
            ("return game.LolManager.Instance:getQuestionAward(1) ~= nil, #game.LolManager.Instance.Question > 9", "true,true"),
            ("return game.DemonManager.Instance:FindIcon(1) ~= nil, game.DemonManager.Instance:FindBoderById(1)", "true,IMG_zhuangbeilandikuang"),

            // Requests.
            ("return sent(function() game.BattltprotectLifeTree.Instance:SendAttackLifeTree(7) end)", "285,7 0 0 0"),
            ("return sent(function() game.C2G_GCGMTalk('hi'):Send() end)", "303,104 105 0*"),
            ("return sent(function() game.C2S_826(1, 2, 3):Send() end)", "826,1 0 0 0 2 0 0 0 3 0 0 0"),
            ("return sent(function() game.C2S_902(1, 2, 3, 4, 5):Send() end)", "902,1 0 0 0 2 0 0 0 3 0 0 0 4 0 0 0 5 0 0 0"),
            ("return sent(function() game.C2S_904():Send() end)", "904,"),
            // Requests that are created without their values, which are passed to ToBytes.
            ("return #game.C2S_901():ToBytes(1, -2, 3)", "24"),
            ("return content(game.C2S_901():ToBytes(1, -2, 3))", "901,1 0 0 0 254 255 255 255 3 0 0 0"),
            ("return content(game.C2S_434():ToBytes(1, 2, 3, 4))", "434,1 0 0 0 2 0 0 0 3 4 0 0 0"),
            ("local stack = game.ItemStruct() stack.instanceId = 5 return content(game.C2S_432():ToBytes(stack, 2))", "432,5 0 2 0 0 0 0 0"),
            ("return content(game.C2S_803():ToBytes(1, 2, 3, 1))", "803,1 0 2 0 0 0 3 0 0 0 1"),
            ("return content(game.GCAskEquipStarLvUp():ToBytes(7, true, false))", "*,7 0 1 0"),
            ("return content(game.GCSetTeamAtuoMatchReq():ToBytes(9, 1, 0))", "*,9 0 0 0 0 0 1 0"),
            ("local link = game.GCAskSendLink() link:SetWhisperName('a') return content(link:ToBytes(6, 2, 3))", "347,6 2 3 0 0 0 0 0 0 0 97 0 *"),
            ("return sent(function() game.DepotManager.Instance:sendMoveToBag(1, 2, 3) end)", "293,1 2 3 0"),
            ("return sent(function() game.DepotManager.Instance:sendMoveToDepot(1, 2, 3) end)", "294,1 2 3 0"),
            ("return sent(function() game.DepotManager.Instance:sendreqZhengLiDepot(4) end)", "393,4 0"),
            ("return game.DepotManager.Instance:GetAllItems()", "nil"),

            // Pets, mounts and fashions.
            ("""
                local pets, piece = game.PetManager.Instance, game.EquipmentStruct()
                piece.instanceId, piece.templateId, piece.intensifyLevel, piece.endTime = 900, 5, 2, 77
                local before = pets:CloneInfo(piece)
                piece.intensifyLevel = 3
                pets:ChangePetEquipment(piece)
                local strengthened, same = pets:GetPetEquipmentInBagByBaseInfo(before, true, false), pets:GetPetEquipmentInBagByBaseInfo(before, true, false)
                pets:Delete(900)
                return strengthened == piece, same
                """, "true,nil"),
            ("local pets = game.PetManager.Instance return pets:GetPetEquipMentNumOnPet(pets:GetPetDataByIndex(0).petEquipments)", "0"),
            ("""
                local pets = game.PetManager.Instance
                local pet = pets:GetPetDataByIndex(0)
                pets:SetPetAttribute(pet)
                pets:GetPetItem()
                return pets.petHBAttribute[0] > 0, pets.petZhanLi > 0, pets.qxvalue >= 0, pet.PetScoreLv1 == pet.PetScore, pets.PetExpItemList[2].id,
                    pets:GetPetFeatherAttribute(2, 0), pets:IsHadPetEquipMentInBagByInstanceId(0)
                """, "true,true,true,true,1000031,6000,false"),
            ("""
                local pets, one = game.PetManager.Instance, game.Vector3(1, 1, 1)
                pets:UpdateLadder(pets:GetPetDataByIndex(0).SG_petItem.name, one, one, one, nil, '')
                local shown = game.NPCManager.Instance.ModelCamera.Node:FindOrNull('ui_player') ~= nil
                game.NPCManager.Instance:createCamera(false)
                return shown
                """, "true"),
            ("""
                local floors = game.PetDreamLandManager.Instance
                for id, floor in pairs(items(floors.PetDreamLandHash)) do return floors:GetPetDreamLandDataByKey(id) == floor end
                """, "true"),
            ("""
                local function moves(state)
                    local before = me.MSState
                    me.MSState, me.m_mountRideId = state, { me:GetProperty():getRoleID(), 0 }
                    local moved = game.MountManager.Instance:NotifyMoveStep(me, me:getPosition())
                    me.MSState, me.m_mountRideId = before, {}
                    return moved
                end
                return moves(game.MountState.MS_1), moves(game.MountState.MS_2), moves(game.MountState.MS_SINGLE)
                """, "true,true,false"),
            ("""
                local fashions = game.FashionManager.Instance
                local list = fashions:getFashionDateByType(game.FashionType.FashionType_Cloth)
                local first = list[0]
                first.isActive = true
                fashions:sortFashion()
                local last = list[#list - 1] == first
                first.isActive = false
                return last, fashions:IsClothColorOnBody(me:GetProperty():getFashionClothColor()), fashions:IsHairColorOnBody(12345)
                """, "true,true,false"),

            // Teams.
            ("return sent(function() game.TeamPlatformManager.Instance:NotStablishTeam() end)", "*,* 0 1"),
            ("local teams = game.TeamPlatformManager.Instance return teams:GetTmpAuto(), teams:GetTeamMatchStatue(), teams:GetTeamMatchID()", "0,0,0"),
            ("""
                local teams = game.TeamPlatformManager.Instance
                teams:updateMatchStatue(1, 5, 1, 0, 9)
                teams.tmpTargetID = 1
                local auto, ofOne, ofTwo = teams:GetTmpAuto(), teams:GetTmpAutos(1), teams:GetTmpAutos(2)
                local state, id = teams:GetTeamMatchStatue(), teams:GetTeamMatchID()
                teams:clearAllPlatformMatch()
                return auto, ofOne, ofTwo, state, id
                """, "9,9,0,1,1"),
            ("return select(2, told(game.CommonUIManager, 'ShowMessageBox', function() game.TeamManager.Instance:getTeamApply(7, '阿青') end))",
                "阿青申请加入队伍，是否同意？,*"),

            // Windows that scripts open.
            ("return told(game.UIManager, 'openWindowUI', function() game.KaiFuYouLiView.OpenPetInfo() end)", "ui_petFindInfo"),
            ("return told(game.UIManager, 'openWindowUI', function() game.JieRiHuoDongView.OpenPetInfo() end)", "ui_petFindInfo"),
        ]),
        ("ui_bag",
        [
            ("""
                local bag, kept = view(game.PersonBagView, 'ui_bag'), game.BagManager.Instance
                local function chosen(call) bag[call](bag) return kept.TitleTabel end
                return chosen 'ShowEquipItems', chosen 'ShowTaskItems', chosen 'ShowAllItems', chosen 'RankEquipItems', chosen 'RankTaskItems',
                    chosen 'RankAllItems'
                """, "2,3,1,2,3,1"),
            ("""
                local sale = game.HuiShouManager.Instance
                sale.itmeList[0] = game.ItemManager.GetInstance():GetAllBagItemsList()[0]
                local ticked = #sale.itmeList
                sale:ClearItemList()
                return ticked, #sale.itmeList
                """, "1,0"),
        ]),
        ("ui_role_fenshen",
        [
            ("""
                local page, piece = view(game.FenShenEquipView, 'ui_role_fenshen'), game.EquipmentStruct()
                piece.starToMoon = { 10, 9, 12 }
                return page:CheckEquipHadPurple(piece), page:CheckEquipHadPurple(nil), page:CheckEquipMoonPurple({ 2, 3 }, 2),
                    page:CheckEquipMoonPurple({ 2, 3 }, 3), page:CheckEquipMoonPurple(nil, 3)
                """, "2,0,true,false,true"),
        ]),
        ("ui_petEquip",
        [
            ("""
                local view = view(game.PetEquipView, 'ui_petEquip')
                local icon = view.Node:Find('show/data/equipList/2/equipIcon')
                view:AddOrDelBtnTipsMsg(true)
                local id = icon:GetOrNull(game.BtnTipsMsg).Iteminfo.Id
                view:AddOrDelBtnTipsMsg(false)
                return id, icon:GetOrNull(game.BtnTipsMsg)
                """, "11120831,nil"),
        ]),
        ("ui_task",
        [
            ("""
                local tasks, view = game.TaskManager.Instance, game.TaskView.Instance
                local chosen = tasks._currentDesTask
                view:DisplayTaskAccaptInfo(nil)
                local hidden = not view.Node:Find('Table1/Detail').Active
                view:DisplayTaskAccaptInfo(chosen, 0)
                return hidden, view.Node:Find('Table1/Detail').Active, tasks._currentDesTask == chosen
                """, "true,true,true"),
        ]),
        ("ui_equip",
        [
            ("""
                local view = game.EquipView.Instance
                view:ShowXz(game.eEquipPart.eSuit)
                local aimed = view.CurSelectPart == game.eEquipPart.eSuit
                view:ShowXz(99)
                view:SetStart(game.Node('spark'))
                return aimed, view.CurSelectPart == game.eEquipPart.eSuit, view.Node:Find('tablechoice/UI_Trail/spark(Clone)').Active
                """, "true,true,true"),
        ]),
        ("ui_email",
        [
            ("""
                local friends = game.FriendManager.Instance
                local other = friends.MyFriendList[1]
                friends.MyFriendItemList[0]:ItemClickCall(1, other)
                return friends.SelectWhisper.Name == other.Name, game.TalkManager.Instance.WhisperName == other.Name
                """, "true,true"),
        ]),
        ("ui_charge", [("local view = game.ChargeTempView._instance view:OpenChargeBackAward() return view.Node:Find('chargeBackAward').Active", "true")]),
        ("ui_welfare",
        [
            ("""
                local view, fund = game.SignInView._insatnce, view(game.SignInView, 'ui_welfare').Node:Find('growupList')
                view:ShowGrowUpBonus()
                game.SignInManager.Instance.bGrowthFund = true
                view:NotifyRechargeButton()
                return fund:Find('top/button/Label'):Get(game.Label).Text
                """, "已经购买"),
        ]),
        ("ui_homeSteadProduce",
        [
            ("""
                local view = view(game.HomeSteadProduceView, 'ui_homeSteadProduce')
                for _, group in ipairs(items(view.Node:All(game.BtnHomeSteadProduceMsg))) do
                    if not group._isSelect then
                        view:selectMenu()
                        view._btnProduceItem = group
                        local before = group._isSelect
                        view:selectMenu()
                        return before, group._isSelect
                    end
                end
                """, "false,true"),
        ]),
        ("ui_demon",
        [
            ("""
                local row = view(game.DemonRankItem, 'ui_demon')
                row:Display(2, 2, 'tower_career1', '阿青', '12', 'icon', 3)
                return row.Node:Find('num'):Get(game.Label).Text
                """, "x3"),
        ]),
        ("ui_pandora",
        [
            ("""
                local box = game.PandoraManager.Instance
                box.CurrentPandora = nil
                box:Init()
                local first = box.CurrentPandora == box.PandoraList[0]
                box:Show()
                box:clearPandoraData()
                return first, box.Item ~= nil, #box.PandoraList
                """, "true,true,0"),
        ]),
    ];

    /// <summary>
    /// A new case belongs to the group whose window it needs, or to the group with null if it needs
    /// none. It should put back what later chunks could notice: the existing ones delete the piece
    /// with id 900, clear the team match, reset `isActive` and restore the mount state. A chunk may
    /// write `local view = view(...)`, because a Lua local is visible only after its own statement,
    /// so the right side still calls the helper.
    /// </summary>
    [Fact]
    public void Each_does_what_it_says()
    {
        // Mismatches are gathered instead of asserted one by one, so a single run shows every
        // chunk that gives a wrong result. An exception still ends the test at once.
        var faults = new List<string>();
        // The window is the key of a group and not part of the chunks. Those that use `view(class,
        // window)` name the window again, and this must be the one opened here, since the helper
        // takes it from the windows that `UIManager` has in memory.
        foreach (var (window, calls) in table)
        {
            // The game is disposed at the end of each turn of the loop, before the next group
            // starts. Changes to the player, the bag or the managers are therefore meant to matter
            // only within a group.
            using var game = new Playing(new());
            // Without a window the player enters at level 60 and rich, and the chunks on pets,
            // fashions and requests work with that state. For instance, they expect a first pet
            // whose strength is above 0 and a fashion list that is not empty. Changing these two
            // values can change expected results far from here.
            if (window is null) game.Enter(new(Level: 60, Rich: true));
            else game.Open(window);
            // The Lua instance is fetched after the game has started, and again for each group, so
            // that no chunk runs on one kept from an earlier game.
            var lua = LuaHelper.GetInstance();
            // This must follow `Enter` or `Open`, because the last line of the helpers stores the
            // current player in `me` as soon as it runs. Loaded earlier, `me` would not be the
            // player of this game. The helpers are Lua globals, which is how the separate chunks
            // below can reach them, and why `sent` can use `content` although that is defined
            // after it.
            lua.DoString(Helpers);
            // The order of the calls counts. The chunk that expects `0,0,0` from the team platform
            // stands before the one that calls `updateMatchStatue(1, 5, 1, 0, 9)`. That one reads
            // `9,9,0,1,1`: 9 for the automatic match and for target 1, 0 for target 2, then state
            // 1 and id 1. It reads all five before it clears the match, since afterwards they
            // would be gone.
            foreach (var (call, expected) in calls)
            {
                // All results of the chunk count, in order, so a missing or additional one changes
                // the text. Three numbers 2, 0 and 1 give `2,0,1`, and a chunk without results
                // gives an empty text. Commas inside a value are not escaped: a request is
                // compared as `826,1 0 0 0 2 0 0 0 3 0 0 0`, where the first comma only parts the
                // id from the bytes.
                string given = string.Join(",", lua.DoString(call).Select(Written));
                // In the expected text, `*` stands for any run of characters, even none, and `?`
                // for a single one. So `*,7 0 1 0` accepts any request id but only these four
                // bytes, and `303,104 105 0*` checks the start of the body and leaves the rest
                // open. Without a star the whole text must agree, including upper and lower case.
                // The question mark in the Chinese message is the full-width one and therefore an
                // ordinary character. The pattern is the first argument; swapped, a star in the
                // expectation would be taken literally.
                if (!System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(expected, given, ignoreCase: false))
                    faults.Add($"{call}\n    gave {given}, not {expected}");
            }
        }
        // The text of a fault holds the whole chunk with the given and the expected result,
        // because the chunks have no names by which they could be found in the table.
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>
    /// Writes values the way Lua shows them, so that expectations read like the chunks: null
    /// becomes `nil`, and true becomes `true` where .NET would write `True`. Doubles get exactly
    /// one decimal, so 13 as a double is `13.0` while the integer 24 stays `24`; an expectation
    /// thus also tells the two kinds apart. Further decimals are rounded away, so a chunk that
    /// depends on them should compare inside Lua and return a bool. Text passes unchanged, hence
    /// the text "nil" and a missing value look the same.
    /// </summary>
    static string Written(object? value) => value switch
    {
        null => "nil",
        bool flag => flag ? "true" : "false",
        double number => $"{number:0.0}",
        _ => $"{value}",
    };
}
