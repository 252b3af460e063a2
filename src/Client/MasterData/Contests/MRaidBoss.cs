namespace Yorunami.Client;

public sealed class MRaidBoss : DataBaseAuto
{
    public string name { get; private set; } = "";
    public bool is_rare { get; private set; }

    /// <summary>How many penlights a fight against the boss costs.</summary>
    public int mission_en { get; private set; }

    /// <summary>A reward has a type, an id and an amount, such as "79-0-10". Several rewards are joined by "|".</summary>
    public string find_reward { get; private set; } = "";
    public string attack_reward { get; private set; } = "";
    public string kill_reward { get; private set; } = "";
    public int find_personal_pt { get; private set; }
    public int attack_personal_pt { get; private set; }
    public int kill_personal_pt { get; private set; }
    public int society_pt { get; private set; }
    public int m_elemental_id { get; private set; }

    /// <summary>The places of the boss's eyes from its feet, in hundredths of its height, such as "-10 62|10 62".</summary>
    public string eyes { get; private set; } = "";

    /// <summary>The name of the picture that shows the place behind the boss.</summary>
    public string boss_splash_img { get; private set; } = "";
    public int battle_duration_seconds { get; private set; }

    /// <summary>The personal points for each point of damage.</summary>
    public float personal_pt_hurt_modulus => 1;

    /// <summary>The boss as an enemy in a fight. The same row fills it.</summary>
    public MEnemy mEnemy { get; } = new();

    public override void Decode(TableReader row)
    {
        base.Decode(row);

        // Some columns have the name of the enemy's member, and others the one in its AttName.
        Decode(mEnemy, row);
        DecodeAtt(mEnemy, row);
        mEnemy.ListBoundSkills();
        if (mEnemy.mActiveSkillRates.Count > 0 && mEnemy.mActiveSkillRates.Count < mEnemy.mActiveSkillIds.Count)
            Log.Err($"raid boss {cacheKey} (line {row.Line}) has more active skills than weights; the missing ones count as 0");
    }
}
