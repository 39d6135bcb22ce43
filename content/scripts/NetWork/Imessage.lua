-- Runs again each time that a role enters the game.
-- Every message of the server comes here after the game's own handling. To act on one, add its handler:
--
--     ReceiveTable.on[game.eG2CType.G2C_GSNotifyShowDebug] = function(frame)
--         local level, count = string.unpack('<i4 I2', frame, 13)    -- the fields begin at byte 13
--     end

ReceiveTable = { on = {} }

function ReceiveTable:ReceiveMsgFromService(id, frame)
    local handle = self.on[id]
    if handle then handle(frame) end
end
