namespace Yorunami.Client;

/// <summary>The place from which a unit uses a skill.</summary>
public enum SkillEmitterType
{
    Remote = 1,
    CenterOfFriend = 2,
    Rival = 3,
    CenterOfRival = 4,
}
