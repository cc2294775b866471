/*
 * Moves or turns a material supplier by running UpdateObject on its list.
 */
namespace Tuppets.Server.Park;

public sealed class UpdateMaterialSupplier() : UpdateObject("material_suppliers");
