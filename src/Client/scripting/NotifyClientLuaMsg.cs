namespace Qinglan;

/// <summary>A message of the server for one of many small purposes: a type, four numbers and a text. What a type means stands in a
/// <see cref="ScriptMessage"/> beside the feature that it concerns, or in a script of the client.</summary>
[ServerMessage(eG2CType.GS_NotifyClientLuaMsg)]
sealed class NotifyClientLuaMsg : ServerMessage
{
    public uint msgType, param2, param3, param4, param5;
    public string text = "";

    protected override void Read(ref FrameReader r)
    {
        msgType = r.U32();
        param2 = r.U32();
        param3 = r.U32();
        param4 = r.U32();
        param5 = r.U32();
        text = r.Text(r.U16());
    }

    /// <summary>The message's text as a list of numbers. A piece that is no number throws, and the message is dropped.</summary>
    public int[] Numbers(char separator = ',') => Array.ConvertAll(Pieces(separator), Cells.Int);

    /// <summary>The message's text as a list of texts; an empty text gives an empty list.</summary>
    public string[] Pieces(char separator) => text.Length == 0 ? [] : text.Split(separator);

    protected override void Apply() => One<ScriptMessages>.Instance.Hear(this);

    sealed class ScriptMessages
    {
        /// <summary>The types of messages that the game's own scripts handle.</summary>
        static readonly ScriptType[] scripted =
            [ScriptType.AnnounceItem, ScriptType.OfferItem, ScriptType.EndMerging, ScriptType.OpenFurnace, ScriptType.TellStamina];

        readonly Dictionary<ScriptType, ScriptMessage> known = Entries<ScriptMessage>.OfAllFeatures().ToDictionary(m => m.Type);

        public void Hear(NotifyClientLuaMsg message)
        {
            var type = (ScriptType)message.msgType;
            if (known.TryGetValue(type, out var found)) found.Act(message);
            else if (!scripted.Contains(type)) Frame.TellOfMismatch?.Invoke($"no feature has a ScriptMessage for ScriptType.{type}");
        }
    }
}

/// <summary>What the client does when the server sends a script message of this type. Features keep theirs in <see cref="Entries{T}"/> beside their
/// own code.</summary>
sealed record ScriptMessage(ScriptType Type, Action<NotifyClientLuaMsg> Act);

/// <summary>The unchanged values of a script message, for a feature whose window reads them itself.</summary>
readonly record struct ScriptPage(uint Param2, uint Param3, uint Param4, uint Param5, string Text);
