namespace Yorunami.Client;

/// <summary>Where the attacker stands when it uses a skill.</summary>
public enum SkillEmitterType
{
    Remote = 1,
    CenterOfFriend = 2,
    Rival = 3,
    CenterOfRival = 4,
}
