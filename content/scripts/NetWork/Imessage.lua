-- Runs again each time that a role enters the game.
-- Every message of the server comes here after the game's own handling. To act on one, add its handler:
--
--     ReceiveTable.on[game.eG2CType.G2C_GSNotifyShowDebug] = function(frame)
--         local level, count = string.unpack('<i4 I2', frame, 13)    -- the fields begin at byte 13
--     end
--
-- Messages of the server's own scripts are already split into their parts. Their handlers stand in onScript, by the message's type.

ReceiveTable = { on = {}, onScript = {} }

function ReceiveTable:ReceiveMsgFromService(id, frame)
    local handle = self.on[id]
    if handle then handle(frame) end
end

-- Shows that an item has come back into the bag: its kind and count.
ReceiveTable.onScript[game.ScriptType.AnnounceItem] = function(message)
    game.NewitemManager.Instance:Announce(game.ItemInfo(message.param2, 0, message.param3, 0))
end

-- Offers the player to wear or use the item at this place of the bag.
ReceiveTable.onScript[game.ScriptType.OfferItem] = function(message)
    game.NewitemManager.Instance:Offer(message.param2)
end

-- Opens the jeweller's furnace. All other windows are closed first, as the window of mails would take the notifications that are meant for the
-- furnace.
ReceiveTable.onScript[game.ScriptType.OpenFurnace] = function()
    game.UIManager.Instance:closeAllUI(false, false)
    game.FurnaceManager.OpenWindow()
    game.Gate.instance:sendNotification(game.MsgConstant.MSG_FURNACE_DISPLAY_GEM)
end

-- Ends a merging at the furnace: whether it was of gems (0) or by a formula (1), and how often it succeeded.
ReceiveTable.onScript[game.ScriptType.EndMerging] = function(message)
    local manager = message.param2 == 0 and game.MergeManager or game.FormulaManager
    manager.Instance:MergeComplate(message.param3 > 0)
end

-- Shows the stamina that was received and given today. The text has a line for each friend: > for one who received some from the player, and < for
-- one who gave some.
ReceiveTable.onScript[game.ScriptType.TellStamina] = function(message)
    local friends = game.FriendManager.Instance
    friends:ClearFriendReceive()
    for way, name in message.text:gmatch('([<>])([^\n]+)') do
        if way == '>' then friends:UpdateFriendSend(name) else friends:UpdateFriendReceive(name) end
    end
    friends:FriendInfoReset(message.param2, message.param3)
end

-- Shows another player whom this player inspects.
local function inspect(frame) game.NotifyRoleInfoByName():ToObject(frame) end
ReceiveTable.on[game.eG2CType.G2C_NotifyRoleInfoByName] = inspect
ReceiveTable.on[game.eG2CType.GS_GCNotifyRoleInfoByName] = inspect

-- Shows how many players wait for a team with the same target.
ReceiveTable.on[game.eG2CType.GS_GCNotifyAutoMatchBaseInfo] = function(frame)
    game.NotifyAutoMatchBaseInfo():ToObject(frame)
end

ReceiveTable.on[game.eG2CType.GS_NotifyClientLuaMsg] = function(frame)
    local handle = ReceiveTable.onScript[string.unpack('<I4', frame, 13)]
    if not handle then return end
    local message = {}
    message.param2, message.param3, message.param4, message.param5, message.text = string.unpack('<I4 I4 I4 I4 s2', frame, 17)
    handle(message)
end

-- On maps whose row does not make the game ask a fallen player how to revive, this script asks him, after his figure has fallen.
-- In the ring of the tournament he can only wait for the end.
ReceiveTable.on[game.eG2CType.G2C_NotifyBeKillEvent] = function()
    local map = game.SceneManager.Instance:GetCurMapData()
    if map.mapCate == game.MapCate.WudaohuiFight then
        game.UIManager.canOpenWindow = true
        game.WudaohuiCombatView.ShowRevivalMask()
    elseif not map.AllowRevival then
        game.MainLogic.sMainLogic:After(1.2, function()
            if game.CharacterPlayer.character_property:getHP() == 0 then game.DeathManager.Instance:OpenDeathWindow() end
        end)
    end
end

-- Covers the screen with a wheel until the next message of the server arrives.
hook(game.UIManager, 'showWaitting', function(self)
    self:openWindowUI('ui_waitting', nil)
    hook(game.UIManager, 'closeWaitting', function()
        hook(game.UIManager, 'closeWaitting')
        self:closeWindow('ui_waitting')
    end)
end)
