namespace Yorunami.Server;

/// <param name="Number">Its page among the teams of its kind, from 0.</param>
/// <param name="UnitIds">The members in the order of their places; the first leads.</param>
internal sealed record Team(int Id, TeamKind Kind, int Number, bool IsDefault, List<int> UnitIds, string UnionSkills = "");
