namespace Yorunami.Client;

/// <summary>
/// The camera's way through the phases of an attack. Each phase has the id of a position (<see cref="MCameraInfo"/>), the time
/// until the camera moves there, and the duration of that movement. Times are in seconds.
/// </summary>
public sealed class MCameraPath : MDataCache
{
    public int id { get; private set; }

    /// <summary>The id of the position from which the camera starts.</summary>
    public int info { get; private set; }
    public int prepare { get; private set; }
    public float prepareWaitTime { get; private set; }
    public float prepareTime { get; private set; }
    public int move { get; private set; }
    public float moveWaitTime { get; private set; }
    public float moveTime { get; private set; }

    /// <summary>
    /// The id of the position to which the camera jumps, without a movement, when the attacker has come to the target.
    /// </summary>
    public int moveFinish { get; private set; }
    public int attack { get; private set; }
    public float attackWaitTime { get; private set; }
    public float attackTime { get; private set; }
    public int back { get; private set; }
    public float backWaitTime { get; private set; }
    public float backTime { get; private set; }

    public float SecondsToReturn => backWaitTime + backTime;

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        info = row.Int(1);
        prepare = row.Int(2);
        prepareWaitTime = row.Float(3);
        prepareTime = row.Float(4);
        move = row.Int(5);
        moveWaitTime = row.Float(6);
        moveTime = row.Float(7);
        moveFinish = row.Int(8);
        attack = row.Int(9);
        attackWaitTime = row.Float(10);
        attackTime = row.Float(11);
        back = row.Int(12);
        backWaitTime = row.Float(13);
        backTime = row.Float(14);
        cacheKey = id;
    }

    public MCameraInfo? GetInfo() => PositionOf(info);

    public MCameraInfo? GetPrepare() => PositionOf(prepare);

    public MCameraInfo? GetMove() => PositionOf(move);

    public MCameraInfo? GetDestination() => PositionOf(moveFinish);

    public MCameraInfo? GetAttack() => PositionOf(attack);

    public MCameraInfo? GetBack() => PositionOf(back);

    private static MCameraInfo? PositionOf(int key) => MasterDataManage.GetMasterData<MCameraInfo>(key);
}
