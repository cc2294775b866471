/*
 * Applies the rewards of a finished upgrade stage to the building's record and to shared services.
 * ApplyBoni stores the stage number and hands each bonus to ApplyBonus, which picks the effect by
 * the type string. Caps and sacrifice values are added to what is there, so applying the same
 * upgrade twice counts them twice, while the experience factor is replaced.
 */
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Park;

// What finished stages bring. The slots are those that the modules of the building hold.
public partial class BuildingDataProvider
{
    public virtual void ApplyBoni(VOUpgrade upgrade)
    {
        if (upgrade.Template is not { } stage)
            return;
        Data.UpgradeStage = stage.Stage;
        foreach (var bonus in stage.UpgradeBoni)
            ApplyBonus(bonus);
    }

    private void ApplyBonus(VOUpgradeBonusTemplate bonus)
    {
        // The cast drops a fraction. The energy cap and the experience factor below use the uncut
        // amount.
        var amount = (int)bonus.Amount;
        switch (bonus.Type?.TypeString)
        {
            case "production_slot":
                // Only locked slots of the upgrade type count: amount 2 with three of them opens
                // the first two in list order, and fewer matches simply open fewer.
                foreach (var slot in (Data.production_slots ?? []).Where(slot => slot.Locked && slot.Type == ProductionSlotType.Upgrade).Take(amount))
                    slot.Locked = false;
                break;
            case "production_cap":
                Data.MaxProduction += amount;
                // Each slot holds its own copy of the cap, so the new total has to be written to
                // all of them.
                Data.production_slots?.ForEach(slot => slot.MaxProduction = Data.MaxProduction);
                break;
            case "energy_cap":
                var energy = ServiceLocator.Get<IEnergyProvider>();
                // Only the maximum rises; the current energy is passed on unchanged.
                energy.UpdateEnergy(new EnergyInfo { Energy = energy.EnergyInfo.Energy, MaxEnergy = energy.EnergyInfo.MaxEnergy + bonus.Amount });
                break;
            case "experience_factor":
                Data.ExperienceFactor = bonus.Amount;
                TeachFamily();
                break;
            case "sacrifice_space":
                Data.sacrifice_space += amount;
                break;
            case "max_sacrifices":
                Data.max_sacrifices += amount;
                Data.sacrifice_slots?.ForEach(slot => slot.MaxSacrifices = Data.max_sacrifices);
                break;
        }
    }

    private void TeachFamily()
    {
        if (BuildingType != BuildingType.POPULATION || Data.FamilyInfo is not { } family)
            return;
        foreach (var villager in ServiceLocator.Get<IEmployeeManager>().GetEmployees() ?? [])
        {
            if (family.Employees.Exists(id => id == villager.Id))
                villager.SetXPFactor(Data.ExperienceFactor);
        }
    }
}
