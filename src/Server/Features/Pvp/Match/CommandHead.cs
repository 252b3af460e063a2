using System.Text.Json;

namespace Yorunami.Server;

/// <summary>What the server reads of a command: whose units act. Whether they still stand, only the clients know.</summary>
internal sealed record CommandHead(int PlayerId, List<int> Attacker)
{
    private static readonly JsonSerializerOptions Form = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        AllowDuplicateProperties = false,
    };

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
    /// The sender's own units act, or those of a partner who has left. A union skill may take the partner's in, and then
    /// names the owner of whichever member comes last.
    /// </summary>
    public bool MayComeFrom(Participant sender, Participant? partner)
    {
        var owners = Attacker.ConvertAll(unit => Owns(sender, unit) ? sender : Owns(partner, unit) ? partner : null);
        return !owners.Contains(null)
            && owners.Exists(owner => owner!.Id == PlayerId)
            && owners.Exists(owner => owner == sender || owner!.Progress == Progress.Left);
    }

    private static bool Owns(Participant? who, int unitId) => who?.Entrant.UnitIds.Contains(unitId) == true;
}
