namespace Grimhold;

public enum ExchangeType { Coins, Cash, ResearchPoints, Scrap, Token }

/// What gems buy of each money.
[DataFile("ExchangeGame")]
public class ExchangeGameData
{
    public List<Block> listExchange = [];

    public class Block
    {
        public ExchangeType exchangeType;
        public List<long> exchangeAmount = [];
        /// Prices in gems.
        public List<long> exchangeCahs = [];
    }
}
