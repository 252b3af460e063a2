/*
 * Serves three requests by which a unit grows, paid for in gold and, depending on the request, in
 * other units or items. Each handler looks up the unit and its form, refuses what the rules
 * forbid, takes the price, and only then changes the unit. All of them end in Report, which counts
 * the merit and puts the changed unit into the answer.
 */
namespace Yorunami.Server;

/// <summary>Trains, evolves and awakens units. Through all of that, a unit keeps its id and its discs.</summary>
internal sealed class GrowthRequests(
    CoreTables tables, GrowthTables growthTables, Economy economy, UnitBox box, Merits merits, Dice dice) : Feature
{
    /// <summary>
    /// This is a whole-number division, so a percentage of 30 would give 3, not 3.33.
    /// </summary>
    private const int LuckyOneIn = 100 / SystemParameters.LuckyTrainingPercent;

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.UNIT_COMPOSE_REQUEST, Train);
        routes.Add(ApiPaths.UNIT_EVOLUTION_REQUEST, Evolve);
        routes.Add(ApiPaths.UNIT_AWAKE_REQUEST, Awaken);
    }

    private void Train(Call call)
    {
        var player = call.Player;
        var unit = player.Unit(call.Int("baseUnitId"));
        var form = FormOf(unit);
        var materials = call.Ids("materialUnits").ConvertAll(player.Unit);
        Refusal.Unless(materials.Count is >= 1 and <= Growth.MostMaterials && !materials.Contains(unit), ApiInfoCode.BadRequest);
        Refusal.Unless(unit.Level < form.Rarity.LevelCap, ApiInfoCode.CannotGrow);

        // If the player can't pay, the refusal also brings the materials back.
        materials.ForEach(material => box.Remove(player, material));
        // The price depends on the level before training, so it is worked out before the unit gets
        // its experience.
        economy.Pay(player, Gift.Gold(Growth.TrainingCost(unit.Level, form.Rarity.TrainingCost, materials.Count)));

        var experience = materials.Sum(material => WorthOf(material, form));
        var isLucky = dice.OneIn(LuckyOneIn);
        economy.Train(player, unit, isLucky ? Growth.ExpOfGreatSuccess(experience) : experience);
        call.Answer["isLucky"] = isLucky;
        Report(call, unit, Merit.UnitTrained);
    }

    private void Evolve(Call call)
    {
        var player = call.Player;
        var unit = player.Unit(call.Int("evolutionUnitId"));
        var form = FormOf(unit);
        // An EvolvedId of 0 means that there is no further form. Unlike Awaken, this asks for no
        // level.
        Refusal.Unless(form.EvolvedId != 0, ApiInfoCode.CannotGrow);
        economy.Pay(player, Gift.Gold(Growth.NextFormCost(form.Rarity.Stars)));
        growthTables.ItemsToEvolve(form).ForEach(item => economy.Pay(player, item));

        box.ChangeForm(player, unit, form.EvolvedId);
        Report(call, unit, Merit.UnitEvolved);
    }

    private void Awaken(Call call)
    {
        var player = call.Player;
        var unit = player.Unit(call.Int("awakeUnitId"));
        var material = player.Unit(call.Int("materialUnitId"));
        var form = FormOf(unit);
        Refusal.Unless(material != unit, ApiInfoCode.BadRequest);
        // Awakening needs a unit at its level cap, where Train refuses it.
        Refusal.Unless(form.AwakenedId != 0 && unit.Level >= form.Rarity.LevelCap, ApiInfoCode.CannotGrow);
        Refusal.Unless(CanBeAwakenedWith(FormOf(material), form), ApiInfoCode.CannotGrow);
        box.Remove(player, material);
        economy.Pay(player, Gift.Gold(Growth.NextFormCost(form.Rarity.Stars)));

        box.ChangeForm(player, unit, form.AwakenedId);
        // The level starts again under the new form's cap. This must come before Report, which
        // writes the unit as it is then.
        unit.Level = 1;
        unit.Experience = 0;
        Report(call, unit, Merit.UnitAwakened);
    }

    private UnitForm FormOf(OwnedUnit unit) => tables.Forms[unit.MasterId];

    private int WorthOf(OwnedUnit material, UnitForm trained)
    {
        var form = FormOf(material);
        var experience = Growth.MaterialExp(material.Level, form.Rarity.MaterialExpPerLevel);
        return Growth.WithElementBonus(experience, growthTables.ShareElement(form, trained));
    }

    /// <summary>
    /// The right kind is not enough: a material of 3 stars can't awaken a form of 4, even if its
    /// role is Awakening.
    /// </summary>
    private bool CanBeAwakenedWith(UnitForm material, UnitForm form)
    {
        var isRightKind = material.Role == UnitRole.Awakening || growthTables.AreKin(material, form);
        return isRightKind && material.Rarity.Stars >= form.Rarity.Stars;
    }

    private void Report(Call call, OwnedUnit unit, Merit merit)
    {
        merits.Record(call.Player, merit);
        call.Answer["playerUnit"] = unit.ToJson();
    }
}
