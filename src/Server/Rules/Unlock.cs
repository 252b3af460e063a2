/*
 * Names what rank or quest opens; a value without an entry in Unlocks.Conditions makes lookups
 * throw.
 */
namespace Yorunami.Server;

internal enum Unlock
{
    DoubleSpeed,
    JoiningGuild,
    Raid,
    SpecialStages,
    Arena,
    Pvp,
    FoundingGuild,
    NightStall,
}
