namespace Realm;

/// <summary>How a role looks to others, for the role, appear and chat messages. Each feature sets its own properties; 0 is none.</summary>
[Saved("looks")]
sealed class Looks
{
    // The ids of worn items
    public uint Weapon { get; set; }
    public uint Coat { get; set; }
    public uint Leggings { get; set; }
    public uint Shoes { get; set; }
    public uint Necklace { get; set; }
    public uint Ring { get; set; }
    public uint Fashion { get; set; }
    public uint FashionHair { get; set; }

    public ulong FashionColour { get; set; }
    public ulong HairColour { get; set; }
    public uint Wing { get; set; }
    public uint Medal { get; set; }
    public uint DivineWeapon { get; set; }
    /// <summary>The rank of the role's inner arts; 0 if the player hides their aura.</summary>
    public ushort Aura { get; set; }

    public bool ShowsChild { get; set; }
    public int Child { get; set; }
    public int ChildLevel { get; set; }

    // What stands beside the name, and in the chat
    public byte Title { get; set; }
    public string MasterName { get; set; } = "";
    /// <summary>The id of the role's husband or wife; 0 for none.</summary>
    public uint Spouse { get; set; }
    /// <summary>Whether the role is married, as other clients are told: 1 if it is.</summary>
    public uint Marriage => Spouse == 0 ? 0u : 1u;
    /// <summary>The id of the role's guild; 0 for none.</summary>
    public uint Guild { get; set; }
    public string GuildName { get; set; } = "";
    public byte GuildOffice { get; set; }
    public uint ChatBubble { get; set; }
    public uint PortraitFrame { get; set; }
    public uint Portrait { get; set; }

    /// <summary>What the role wears at one of the four parts whose changes are sent to others one by one: weapon, coat, fashion and hair.</summary>
    public (uint Item, ulong Colour) At(eEquipPart part) => part switch
    {
        eEquipPart.eGreatSword => (Weapon, 0),
        eEquipPart.eSuit => (Coat, 0),
        eEquipPart.EquipPart_Fashion => (Fashion, FashionColour),
        eEquipPart.EquipPart_Hair => (FashionHair, HairColour),
        _ => default,
    };
}
