-- The first script: runs once, when the tables are read and before the player logs in.
-- The game calls the functions below by name, so all of them must be there from now on.

require 'NetWork/Imessage'

-- Called before the game leads the player on in a task. If it returns false, he stays.
DoTaskJumpWordPromptLuaClass = {}

function DoTaskJumpWordPromptLuaClass:DoTaskJumpWordPrompt(taskId, task)
    return true
end

-- Called after the player has used an item that opens a feature.
ShowOpenInfoByLua = {}

function ShowOpenInfoByLua:ShowOpenInfoToLua(itemId, itemType)
end
