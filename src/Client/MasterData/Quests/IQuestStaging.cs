namespace Yorunami.Client;

/// <summary>How a quest's battle is staged: its scenery, cameras, music, story scenes and the places of both sides.</summary>
public interface IQuestStaging
{
    string battleScene { get; }
    NPCBattleNovra battleNovra { get; }
    Color color { get; }
    string generalCamera { get; }
    string bossCamera { get; }

    /// <summary>The key of the effect with which the boss enters.</summary>
    string bossStageShow { get; }

    /// <summary>How much HP the heroes regain between two waves, in per cent of their maximum.</summary>
    int hpRecoveryScale { get; }

    /// <summary>By how many seconds the cooldowns of the heroes' skills are shortened between two waves.</summary>
    int skillsCD { get; }

    string bgSound { get; }
    bool isGreatBoss { get; }
    string Enemy_Position_normal { get; }
    string Enemy_Position_subboss { get; }
    string Enemy_Position_bigboss { get; }
    string Friend_Position_normal { get; }
    string Friend_Position_subboss { get; }
    string Friend_Position_bigboss { get; }
}
