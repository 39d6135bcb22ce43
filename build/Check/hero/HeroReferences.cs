/*
 * Declares what the hero tables refer to: items, monsters, skills and other heroes. Columns that
 * list items with further numbers give the size of a group, such as 2 for NeedItem and 3 for
 * ExpItem.
 */
namespace Check;

sealed class HeroReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("Hero", "HeroItemId FragmentID HeChengItem ResolveItem"),
        .. Items("HeroShengXing", "FragmentID"),
        .. Items("HeroDraw", "HeroDisplay"),
        .. Items("HeroDraw", "NeedItem", of: 2),
        .. Items("HeroDraw", "RewardItem ExpItem", of: 3),
        .. Items("ShenJiangShiLian", "Boxreward ServiceFristAward", of: 3),
        new("ShenJiangShiLian", "Monster", "Monsterdata"),
        new("Hero", "HeroID1", "Hero"),
        new("Hero", "SkillID1", "Skilldata"),
        new("Hero", "SkillID2", "Skilldata"),
    ];
}
