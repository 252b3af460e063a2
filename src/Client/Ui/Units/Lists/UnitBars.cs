/*
 * Answers, for one unit and one role, why the unit can't take it. Each check returns the first
 * reason that applies, so the order of its tests decides what the player reads. Awakening is
 * judged in steps: the master data first, then stars and level, and for a unit that can't awaken
 * as it is, its evolved form.
 */
namespace Yorunami.Client;

/// <summary>What bars a unit from a role in a list: the language key of the reason, or none when nothing does.</summary>
internal static class UnitBars
{
    /// <summary>
    /// Inclusive: 4 stars pass, 5 don't, at whatever level. Without master data the comparison is
    /// false, so the level alone decides.
    /// </summary>
    private const int MostStarsToAwaken = 4;

    public static string? FromTeams(UserUnitData unit) => unit.IsOnlyMaterial ? "unitBarMaterial" : null;

    public static string? FromEnhancing(UserUnitData unit) => unit.lv == unit.maxLevel ? "unitBarTopLevel" : null;

    /// <summary>
    /// The order matters: a unit with both ids may evolve now. Missing master data ends in the last
    /// case.
    /// </summary>
    public static string? FromEvolving(UserUnitData unit) => unit.mUnitData switch
    {
        { mUnitIdAfterEvolution: not 0 } => null,
        { mUnitIdAfterAwake: not 0 } => "unitBarAwakenFirst",
        _ => "unitBarNoEvolution",
    };

    /// <summary>By stars and level alone.</summary>
    public static string? FromAwakeningYet(UserUnitData unit) =>
        unit.mUnitData?.StarLevel > MostStarsToAwaken ? "unitBarNoAwakening" : unit.lv < unit.maxLevel ? "unitBarLowLevel" : null;

    public static string? FromAwakening(UserUnitData unit) =>
        unit.mUnitData is { mUnitIdAfterAwake: not 0, specialType: not (UnitSpecialType.GoldUnit or UnitSpecialType.ExpUnit) }
            ? FromAwakeningYet(unit)
            : AwakensOnceEvolved(unit) ? "unitBarEvolveFirst" : "unitBarNoAwakening";

    /// <summary>From being used up, whatever for; teams aside.</summary>
    public static string? FromLeaving(UserUnitData unit) =>
        unit.IsMainUnit ? "unitBarMain" : unit.isLocked ? "unitBarLocked" : null;

    public static string? InATeam(UserUnitData unit) =>
        UnitTeamManager.GetInstance().IsExistAll(unit.unitId) ? "unitBarInTeam" : null;

    /// <summary>
    /// Equal stars suffice: for a main unit with 3 stars, material with 3 passes and 2 doesn't.
    /// Awakening material of another category must meet this too.
    /// </summary>
    public static string? FromAwakeningAnother(UserUnitData unit, UserUnitData main)
    {
        var isKin = unit.mUnitData?.specialType == UnitSpecialType.AwakeMaterial
            || unit.mUnitData?.mUnitCategoryId == main.mUnitData?.mUnitCategoryId;
        return !isKin ? "unitBarNoKin" : unit.starLevel < main.starLevel ? "unitBarFewStars" : null;
    }

    private static bool AwakensOnceEvolved(UserUnitData unit) =>
        MasterDataManage.GetMasterData<MUnit>(unit.mUnitData?.mUnitIdAfterEvolution ?? 0) is { mUnitIdAfterAwake: not 0 };
}
