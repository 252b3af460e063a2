using System.Text.Json;

namespace Yorunami.Server;

/// <summary>
/// The part that the server reads of a command, with which a client uses its turn in a live match: which units act. Only the
/// clients know whether those units can still act.
/// </summary>
/// <param name="PlayerId">The id of the player whom the client names as the owner of the units.</param>
/// <param name="Attacker">The ids of the units that act. The name is the client's key.</param>
internal sealed record CommandHead(int PlayerId, List<int> Attacker)
{
    private static readonly JsonSerializerOptions Form = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        AllowDuplicateProperties = false,
    };

    /// <summary>Reads a command, or returns null if it is malformed.</summary>
    public static CommandHead? Read(string command)
    {
        try
        {
            return JsonSerializer.Deserialize<CommandHead>(command, Form) is { Attacker.Count: > 0 } head ? head : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>
    /// Whether the sender may give this command. The units that act must be the sender's own, or those of a partner who has left.
    /// A union skill may also include units of a partner who still plays. It then names the owner of whichever unit comes last.
    /// </summary>
    public bool MayComeFrom(Participant sender, Participant? partner)
    {
        var owners = Attacker.ConvertAll(OwnerOf);
        if (owners.Contains(null)) return false;

        var namesAnOwner = owners.Exists(owner => owner!.Id == PlayerId);
        var mayCommandOne = owners.Exists(owner => owner == sender || owner!.Progress == Progress.Left);
        return namesAnOwner && mayCommandOne;

        Participant? OwnerOf(int unit)
        {
            if (Owns(sender, unit)) return sender;

            return Owns(partner, unit) ? partner : null;
        }
    }

    private static bool Owns(Participant? who, int unitId) => who?.Entrant.UnitIds.Contains(unitId) == true;
}
