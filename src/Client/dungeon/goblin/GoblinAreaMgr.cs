namespace Qinglan;

/// <summary>Shows treasures in the goblins' cave, one at a time on one of three spots.</summary>
sealed class GoblinAreaMgr : Component
{
    /// <summary>The index of the item that is never shown.</summary>
    const int Withheld = 2;

    public GoblinItemArea m_kArea0 = null!, m_kArea1 = null!, m_kArea2 = null!;
    /// <summary>The items that can be shown as treasures; 0 for none.</summary>
    public int m_nItemTemplateID0, m_nItemTemplateID1, m_nItemTemplateID2, m_nItemTemplateID3, m_nItemTemplateID4;

    readonly List<int> m_nIDContainer = [];

    public override void Start()
    {
        int[] named = [m_nItemTemplateID0, m_nItemTemplateID1, m_nItemTemplateID2, m_nItemTemplateID3, m_nItemTemplateID4];
        m_nIDContainer.AddRange(named.Where(id => id != 0));
        if (m_nIDContainer.Count > Withheld) m_nIDContainer.RemoveAt(Withheld);
        BattleGoblin.GetInstance().ResetData();
        GenerateRandomItem();
    }

    public void GenerateRandomItem() => GetRandomArea().GenerateItem(GetRandomTemplateID());

    GoblinItemArea GetRandomArea() => Dice.Shared.Next(3) switch { 0 => m_kArea0, 1 => m_kArea1, _ => m_kArea2 };
    int GetRandomTemplateID() => m_nIDContainer.Count == 0 ? 0 : m_nIDContainer[Dice.Shared.Next(m_nIDContainer.Count)];
}

/// <summary>A spot on which a treasure is shown for a while. The player can't take it.</summary>
sealed class GoblinItemArea : Component
{
    const float m_fDuration = 10;

    Node? m_kItemObject;

    public void GenerateItem(int templateId)
    {
        if (m_kItemObject.Exists || ItemTemplate.Of(templateId).model is not { Length: > 0 } model) return;
        BundleMemManager.Instance.loadTemplate(model, template =>
        {
            if (!this.Exists || template is null) return;
            m_kItemObject = template.Create(Node);
            m_kItemObject.LocalPosition = default;
            After(m_fDuration, DeleteItem);
        });
    }

    void DeleteItem()
    {
        m_kItemObject?.Destroy();
        m_kItemObject = null;
        Node.Parent!.Get<GoblinAreaMgr>().GenerateRandomItem();
    }
}
