namespace Yorunami.Client;

/// <summary>
/// The reasons why a unit of a list can't be chosen. Each method returns the language key of a reason, or null if the unit can be
/// chosen.
/// </summary>
internal static class UnitObstacles
{
    private const int MostStarsToAwaken = 4;

    public static string? ToJoiningTeams(UserUnitData unit) => unit.IsOnlyMaterial ? "unitBarMaterial" : null;

    public static string? ToEnhancing(UserUnitData unit) => unit.lv == unit.maxLevel ? "unitBarTopLevel" : null;

    public static string? ToEvolving(UserUnitData unit) => unit.mUnitData switch
    {
        { mUnitIdAfterEvolution: not 0 } => null,
        { mUnitIdAfterAwake: not 0 } => "unitBarAwakenFirst",
        _ => "unitBarNoEvolution",
    };

    /// <summary>
    /// Like <see cref="ToAwakening"/>, but checks only the unit's stars and level, and not whether its kind can be awakened.
    /// </summary>
    public static string? ToAwakeningByLevel(UserUnitData unit)
    {
        if (unit.starLevel > MostStarsToAwaken) return "unitBarNoAwakening";
        return unit.lv < unit.maxLevel ? "unitBarLowLevel" : null;
    }

    public static string? ToAwakening(UserUnitData unit)
    {
        var canAwaken = unit.mUnitData is
        {
            mUnitIdAfterAwake: not 0,
            specialType: not (UnitSpecialType.GoldUnit or UnitSpecialType.ExpUnit),
        };
        if (canAwaken) return ToAwakeningByLevel(unit);
        return AwakensOnceEvolved(unit) ? "unitBarEvolveFirst" : "unitBarNoAwakening";
    }

    /// <summary>Why the unit can't be sold or used up. Whether it is in a team doesn't count here.</summary>
    public static string? ToSellingOrUsingUp(UserUnitData unit)
    {
        if (unit.IsMainUnit) return "unitBarMain";
        return unit.isLocked ? "unitBarLocked" : null;
    }

    public static string? InATeam(UserUnitData unit) =>
        UnitTeamManager.GetInstance().IsExistAll(unit.unitId) ? "unitBarInTeam" : null;

    public static string? ToBeingUsedToAwaken(UserUnitData main, UserUnitData unit)
    {
        var suitsAll = unit.mUnitData?.specialType == UnitSpecialType.AwakeMaterial;
        var isKin = unit.mUnitData?.mUnitCategoryId == main.mUnitData?.mUnitCategoryId;
        if (!suitsAll && !isKin) return "unitBarNoKin";
        return unit.starLevel < main.starLevel ? "unitBarFewStars" : null;
    }

    private static bool AwakensOnceEvolved(UserUnitData unit) =>
        MasterDataManage.GetMasterData<MUnit>(unit.mUnitData?.mUnitIdAfterEvolution ?? 0) is { mUnitIdAfterAwake: not 0 };
}
