namespace Yorunami.Client;

/// <summary>The part of a unit's data that several of its forms can share.</summary>
public sealed class MUnitBase : DataBase
{
    public int mElementalId { get; private set; }
    [AttName("m_unit_structure_list_id")] public int structureId { get; private set; }

    // Points of the unit's model.
    public Vector3 attackPos { get; private set; }
    public Vector3 hitPos { get; private set; }
    public Vector3 firePos { get; private set; }

    public int speed { get; private set; }
    public int resistant { get; private set; }
    public int luck { get; private set; }
    public int mUnitAttributeId { get; private set; }
    public int mUnitTypeId { get; private set; }
    public string imageResourceName { get; private set; } = "";

    // The tables describe each skill of a unit as a disc that grants the skill.
    public int mDiscIdSkillA { get; private set; }
    public int mDiscIdSkillB { get; private set; }
    public int mDiscIdSkillC { get; private set; }

    public centerSlotType centerSlotReference { get; private set; }

    /// <summary>The number of the unit's category. Units of the same category can awaken each other.</summary>
    public int mUnitCategoryId { get; private set; }

    /// <summary>The unit's number in the encyclopedia, or 0 if it isn't listed there.</summary>
    public int mUnitIdAtlas { get; private set; }

    /// <summary>The name of the sound with which the unit introduces itself, for example after a gacha draw.</summary>
    public string serifVoice { get; private set; } = "";

    /// <summary>The words of <see cref="serifVoice"/>, or an empty text if the table has none.</summary>
    public string serifText { get; private set; } = "";

    /// <summary>The letter that is shown large when the unit arrives, or an empty text if the table has none.</summary>
    public string sign { get; private set; } = "";

    public string deadVoice { get; private set; } = "";
    public string shoutVoice { get; private set; } = "";

    /// <summary>The name of the sound that the unit makes when its model is touched, or null.</summary>
    public string? mVoiceId { get; private set; }

    /// <summary>The first sentence of the description. It names the thing whose spirit the unit is.</summary>
    public string Epithet => description.Split('。')[0];

    public MUnitStructureList? structureData => MasterDataManage.GetMasterData<MUnitStructureList>(structureId);

    /// <summary>
    /// The name of a sound with which the unit shouts as it attacks, chosen at random. Each call takes the next number of the
    /// battle's random sequence.
    /// </summary>
    public string? shoutSound
    {
        get
        {
            if (shoutVoice.Length == 0)
            {
                Log.Warning($"{id}没有专属声音");
                return null;
            }

            string[] shouts = shoutVoice.Split('|');
            return shouts[GameRandom.GetBattleCalculateRandom().Next(0, shouts.Length)];
        }
    }

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        mElementalId = row.Int(3);
        structureId = row.Int(4);
        attackPos = row.Triple(5);
        hitPos = row.Triple(6);
        firePos = row.Triple(7);
        speed = row.Int(8);
        resistant = row.Int(9);
        luck = row.Int(10);
        mUnitAttributeId = row.Int(11);
        mUnitTypeId = row.Int(12);
        imageResourceName = row[14];
        mDiscIdSkillA = row.OptionalInt(15);
        mDiscIdSkillB = row.OptionalInt(16);
        mDiscIdSkillC = row.OptionalInt(17);
        centerSlotReference = (centerSlotType)row.Int(18);
        mUnitCategoryId = row.Int(19);
        mUnitIdAtlas = row.OptionalInt(20);
        serifVoice = row[21];
        deadVoice = row[22];
        shoutVoice = row[23];
        serifText = row.HasColumn("serif_text") ? row["serif_text"] : "";
        sign = row.HasColumn("sign") ? row["sign"] : "";
        mVoiceId = SoundOrNull(row[13]);
    }

    protected override void OnAccepted()
    {
        // This counts the units in the encyclopedia.
        if (mUnitIdAtlas > 0) DataManage.GetInstance().unitIndexNum++;
    }
}
