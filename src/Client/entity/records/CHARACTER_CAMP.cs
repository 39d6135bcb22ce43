namespace Qinglan;

/// <summary>Camps of players: men, heaven and demons.</summary>
enum CHARACTER_CAMP
{
    CC_BEGIN, CC_REN, CC_TIAN, CC_MO,
}
