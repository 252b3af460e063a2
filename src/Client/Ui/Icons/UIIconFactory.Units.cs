using static Yorunami.Client.MasterDataManage;

namespace Yorunami.Client;

public static partial class UIIconFactory
{
    public const int NoUnit = -1;

    /// <summary>Shows the face of a unit or of an enemy.</summary>
    /// <param name="mUnitId">The id in the unit table or, if that has no such unit, in the enemy table.</param>
    public static void GetUnitIcon(int mUnitId, GameImage image, bool isBattle = false)
    {
        // Only the ordinary atlas has the blank picture that stands for no unit.
        var atlas = isBattle && mUnitId != NoUnit ? BATTLE_UNIT_ICON_ATLAS : UNIT_ICON_ATLAS;
        if (GetMasterData<MUnit>(mUnitId) is { } unit)
        {
            if (GetMasterData<MUnitBase>(unit.mUnitBaseId) is { } unitBase)
                image.ResetSprite(atlas, unitBase.imageResourceName, UNIT_ICON_ATLAS, BlankUnit);
        }
        else if (GetMasterData<MEnemy>(mUnitId) is { } enemy)
        {
            // In the enemy table, a picture's name may end with ".png". This removes the ending.
            var spriteName = SpecialTreatmentPath(enemy.imageResourceName);
            image.ResetSprite(atlas, spriteName, UNIT_ICON_ATLAS, BlankUnit);
        }
        else
        {
            // For an unknown id in a battle this finds no picture, and the image keeps its earlier one.
            image.ResetSprite(atlas, BlankUnit);
        }
    }

    /// <summary>Shows the sign of the unit's race. The table of races has the sprite's name.</summary>
    public static void GetUnitPhyleIconOfRace(int mUnitId, GameImage image) =>
        image.ResetSprite(UNIT_ICON_ATLAS, Require<MUnit>(mUnitId).mUnitAttributeData?.imageResourceName);

    /// <summary>Shows the same sign as <see cref="GetUnitPhyleIconOfRace"/>. It is found by the race's number.</summary>
    public static void GetUnitPhyleIcon(int mUnitId, GameImage image) =>
        image.ResetSprite(UNIT_ICON_ATLAS, UISourcePath.UNIT_RACE_TYPE_ICON + Require<MUnit>(mUnitId).mUnitBase.mUnitAttributeId);

    /// <summary>Shows the sign of the unit's type, such as singers.</summary>
    public static void GetUnitTypeIconOfType(int mUnitId, GameImage image) =>
        image.ResetSprite(UNIT_ICON_ATLAS, Require<MUnit>(mUnitId).mUnitTypeData?.imageResourceName);

    /// <summary>
    /// Shows the sign in the centre slot of the unit's board. This slot takes the disc for one of the unit's skills, and the sign
    /// tells the kind of this skill.
    /// </summary>
    public static void GetUnitTypeIcon(int mUnitId, GameImage image)
    {
        var unit = Require<MUnit>(mUnitId);
        image.ResetSprite(DISK_UI_ATLAS, (unit.centerSlotReference, unit.skillA) switch
        {
            (centerSlotType.SkillC, _) => CENTER_SLOT_ICON_ACTIVE,
            (centerSlotType.SkillA, MPassiveSkill { isLeader: true }) => CENTER_SLOT_ICON_LEADER,
            (centerSlotType.SkillA, not null) => CENTER_SLOT_ICON_PASSIVE,

            // Skill B, or a skill A that the unit doesn't have.
            _ => CENTER_SLOT_ICON_SPECIAL,
        });
    }
}
