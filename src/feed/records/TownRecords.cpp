#include "feed/records/TownRecords.h"

namespace zolt {

std::vector<SePtlAuction> ReadAuctionPage(std::span<const uint8_t> bytes)
{
    std::vector<SePtlAuction> offers;
    ByteReader in(bytes);
    while (in.Left() > 0) {
        SePtlAuction offer;
        in.I32(offer.dwID, offer.dwPlayerID);
        offer.acPlayerName = in.LongText();
        in.I32(offer.iSellQ7GMoney);
        offer.acDstPlayerName = in.LongText();
        offer.acEndTime = in.LongText();
        in.I32(offer.iAuctionScore);
        in.U64(offer.kSellItem.dwID);
        in.I32(offer.kSellItem.dwTypeID);
        in.I16(offer.kSellItem.iPileCount);
        offer.kSellItem.acProperty = in.LongText();
        if (in.IsOk()) offers.push_back(std::move(offer));
    }
    return offers;
}

} // namespace zolt
