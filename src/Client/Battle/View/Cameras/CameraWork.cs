namespace Yorunami.Client;

/// <summary>
/// Moves the camera along a path of the camera tables while an action goes through its phases. Without a path it does nothing.
/// </summary>
/// <param name="attackerSide">−1 when the attacker stands to the left, 1 to the right.</param>
/// <param name="defenderSide">−1 when the defender stands to the left, 1 to the right.</param>
internal sealed class CameraWork(StageCamera camera, MCameraPath? path, int attackerSide, int defenderSide)
{
    public void Reach(EBattleUnitState state)
    {
        if (path is null) return;
        switch (state)
        {
            case EBattleUnitState.BATTLE_ROUND_START:
                Go(path.GetInfo(), wait: 0, seconds: 0); // The place from which the path starts.
                Go(path.GetPrepare(), path.prepareWaitTime, path.prepareTime);
                break;
            case EBattleUnitState.MOVE_OUT_START:
                Go(path.GetMove(), path.moveWaitTime, path.moveTime);
                break;
            case EBattleUnitState.MOVE_OUT_END:
                Go(path.GetDestination(), wait: 0, seconds: 0);
                break;
            case EBattleUnitState.ATTACK_ANIMATION_START:
                Go(path.GetAttack(), path.attackWaitTime, path.attackTime);
                break;
            case EBattleUnitState.MOVE_BACK_START:
                // Moves that still wait belong to earlier phases.
                camera.CancelAllDelayed();
                if (path.GetBack() is { } back) Go(back, path.backWaitTime, path.backTime);
                else camera.MoveTo(Vector2.Zero, seconds: 0);
                break;
        }
    }

    private void Go(MCameraInfo? placement, float wait, float seconds)
    {
        if (placement is null) return;

        // Despite its name, relativeTargetType only says to whose side the camera moves.
        var isTowardsDefender =
            placement.relativeTargetType is ERelativeTargetType.DEFENDER or ERelativeTargetType.DEFENDER_TEAM_CENTER;
        var side = isTowardsDefender ? defenderSide : attackerSide;

        // The camera always keeps its height, so the height in the table isn't used.
        var offset = new Vector2(x: placement.pos.X * side, y: placement.pos.Z);
        if (wait > 0) camera.Delay(() => camera.MoveTo(offset, seconds), wait);
        else camera.MoveTo(offset, seconds);
    }
}
