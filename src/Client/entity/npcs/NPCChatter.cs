namespace Qinglan;

/// <summary>Lets an NPC at his work say a word now and then, unless another NPC is speaking or the player is in a dialogue.</summary>
sealed class NPCChatter : Component
{
    /// <summary>Seconds: the least and the most before a word, the silence after it, and the time for which no other NPC may speak.</summary>
    const float Soonest = 2, Latest = 9, Silence = 25, SpeakingSeconds = 7;
    /// <summary>How far away the player may be for a word, in tiles to either side, above and below the NPC, so that the bubble fits on the
    /// screen.</summary>
    const float Across = 1.8f, Above = 0.3f, Below = 1.6f;

    sealed class Floor
    {
        public double TakenUntil;
    }

    int next = Dice.Shared.Next(byte.MaxValue);

    public string[] Lines = [];

    public override void OnEnable() => Await(0);
    public override void OnDisable() => Cancel(Speak);

    void Await(float seconds) => After(seconds + float.Lerp(Soonest, Latest, Dice.Shared.NextSingle()), Speak);

    void Speak()
    {
        var floor = One<Floor>.Instance;
        bool speaks = Time.Now >= floor.TakenUntil && NPCTaskDialogView.Instance is null && IsOverheard();
        Await(speaks ? Silence : 0);
        if (!speaks) return;
        floor.TakenUntil = Time.Now + SpeakingSeconds;
        Node.GetOrAdd<TalkHubble>().initChatHubble(Lines[next++ % Lines.Length], EChatChanel.eChatChannel_Nonce, true);
    }

    bool IsOverheard() => CharacterPlayer.sPlayerMe is { } me && Node.GetOrNull<NPCAction>()?.OwnerNPC is { } npc
        && npc.npcPos - me.mirroPos is { X: > -Across and < Across, Z: > -Below and < Above };
}
