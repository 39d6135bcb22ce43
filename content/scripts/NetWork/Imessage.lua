-- Runs again each time that a role enters the game.
-- Every message of the server comes here after the game's own handling. To act on one, add its handler:
--
--     ReceiveTable.on[game.eG2CType.G2C_GSNotifyShowDebug] = function(frame)
--         local level, count = string.unpack('<i4 I2', frame, 13)    -- the fields begin at byte 13
--     end
--
-- What the server's own scripts say is taken apart already: its handlers stand in onScript, by their type.

ReceiveTable = { on = {}, onScript = {} }

function ReceiveTable:ReceiveMsgFromService(id, frame)
    local handle = self.on[id]
    if handle then handle(frame) end
end

-- An item has come back into the bag: its kind and count.
ReceiveTable.onScript[game.ScriptType.AnnounceItem] = function(message)
    game.NewitemManager.Instance:Announce(game.ItemInfo(message.param2, 0, message.param3, 0))
end

-- What lies at this place of the bag is offered to be worn or used.
ReceiveTable.onScript[game.ScriptType.OfferItem] = function(message)
    game.NewitemManager.Instance:Offer(message.param2)
end

-- The jeweller opens his furnace. All other windows close first: the mail takes the furnace's notifications for its own.
ReceiveTable.onScript[game.ScriptType.OpenFurnace] = function()
    game.UIManager.Instance:closeAllUI(false, false)
    game.FurnaceManager.OpenWindow()
    game.Gate.instance:sendNotification(game.MsgConstant.MSG_FURNACE_DISPLAY_GEM)
end

-- The furnace has merged: gems (0) or by a formula (1), and how often that succeeded.
ReceiveTable.onScript[game.ScriptType.EndMerging] = function(message)
    local manager = message.param2 == 0 and game.MergeManager or game.FormulaManager
    manager.Instance:MergeComplate(message.param3 > 0)
end

-- The stamina taken and given today, and a line for each friend who has got some (>) or given some (<).
ReceiveTable.onScript[game.ScriptType.TellStamina] = function(message)
    local friends = game.FriendManager.Instance
    friends:ClearFriendReceive()
    for way, name in message.text:gmatch('([<>])([^\n]+)') do
        if way == '>' then friends:UpdateFriendSend(name) else friends:UpdateFriendReceive(name) end
    end
    friends:FriendInfoReset(message.param2, message.param3)
end

-- Another player whom this one looks at.
local function inspect(frame) game.NotifyRoleInfoByName():ToObject(frame) end
ReceiveTable.on[game.eG2CType.G2C_NotifyRoleInfoByName] = inspect
ReceiveTable.on[game.eG2CType.GS_GCNotifyRoleInfoByName] = inspect

-- How many wait for a team's target.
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

-- Where the map does not ask a fallen player itself, he is asked here, once he has seen himself fall.
-- In the ring he only waits for the end.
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

-- Until the server is heard again, a wheel covers the screen.
hook(game.UIManager, 'showWaitting', function(self)
    self:openWindowUI('ui_waitting', nil)
    hook(game.UIManager, 'closeWaitting', function()
        hook(game.UIManager, 'closeWaitting')
        self:closeWindow('ui_waitting')
    end)
end)
