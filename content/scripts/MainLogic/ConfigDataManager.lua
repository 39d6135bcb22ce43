-- The first script: runs once, when the tables are read and before the player logs in.
-- The game calls the functions below by name, so all of them must be there from now on.

require 'NetWork/Imessage'

-- Asked before the player is led on in a task; false stops him.
DoTaskJumpWordPromptLuaClass = {}

function DoTaskJumpWordPromptLuaClass:DoTaskJumpWordPrompt(taskId, task)
    return true
end

-- Told when an item was used that opens a feature.
ShowOpenInfoByLua = {}

function ShowOpenInfoByLua:ShowOpenInfoToLua(itemId, itemType)
end
