/*
 * Numbers the offices by rank: below Leader, a larger number means less power.
 */
namespace Qinglan;

enum GuildOffice { None, Leader, DeputyLeader, Statesman, Elite, Masses }
