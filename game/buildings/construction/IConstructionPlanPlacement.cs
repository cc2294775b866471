namespace Tuppets.Buildings;

/// <summary>The input mode that looks for the place of a new site. Nothing stands there yet that could be taken away.</summary>
public interface IConstructionPlanPlacement;
