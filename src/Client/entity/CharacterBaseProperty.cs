/*
 * Holds a character's level, career, health and fighting properties; the getters return plain
 * fields, and subclasses may override the id, getHP and getMP.
 */
namespace Qinglan;

/// <summary>The numbers of a character, to be written.</summary>
partial class CharacterBaseProperty
{
    public int level;
    public CHARACTER_CAREER career;

    public int getLevel() => level;
    public CHARACTER_CAREER getCareer() => career;
    public virtual long GetInstance64ID() => 0;

    public int hp_max;
    public readonly CharacterFightProperty fightProperty = new();

    public int getHPMax() => hp_max;

    public int hp, mp;

    public virtual int getHP() => hp;
    public virtual int getMP() => mp;
}
